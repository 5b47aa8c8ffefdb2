using Game.App;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Editor;
using Game.Events;
using Game.IngameUi;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.Modes;

/// <summary>The way from the lobby into the day's first stage.</summary>
public static class RunStart
{
    private const float TimeOut = 20;
    private const double MusicFade = 1;

    /// <summary>A run wouldn't count: a later day's result waits, or today's has been claimed on a later one.</summary>
    private static bool IsClockSetBack =>
        ChallengeManager.ResultDay > GlobalVars.ServerTime.Date && (ChallengeManager.HasResult || RankManager.Singleton!.MyRank > 0);

    /// <summary>Reads the first stage, or says why there can be no run. It comes before the fee.</summary>
    public static bool Admit()
    {
        if (IsClockSetBack)
        {
            return Refuse("ChallengeClockSetBack");
        }

        if (StageLoader.LoadStage(ChallengeManager.GetChallengStage(isStart: true)) is not { } stage)
        {
            return Refuse("StageNotEntered");
        }

        GlobalVars.CurStageData = stage;
        return true;
    }

    /// <summary>The player is admitted and has paid.</summary>
    public static void StartChallenge()
    {
        Count();
        RankManager ranks = RankManager.Singleton!;
        ChallengeManager.BeginRun(Math.Max(ranks.CurrChallengeUserCount + (ranks.MyRank < 1 ? 1 : 0), 1));
        GlobalVars.CurStageNum = ChallengeManager.GetChallengStage(isStart: true);

        // Midnight may have come since the admission.
        GlobalVars.CurStageData = StageLoader.LoadCurrentStage() ?? GlobalVars.CurStageData;
        GlobalVars.UsingItem = PurchasedItem.None;
        ranks.CurLoadingState = RankManager.LoadingState.Idle;
        MissionManager.Instance?.InvokeMissionCumulative(MissionManager.MissionCase.Challenge, 1);
        GlobalVars.Sounds?.StopMusic(MusicFade);
        HudManager.Instance?.HideAllItem(false);
        UILoading.ShowLoading(ChangeToStage, TimeOut);
        UIStageEditor.MakeAhead();
    }

    private static bool Refuse(string why)
    {
        UIMessageBox.Tell(why);
        return false;
    }

    private static void Count()
    {
        GlobalVars.InvokeStarterStep(StarterStep.StartChallenge);
        Analytics.AttributionEvent(GameEnviroment.Instance.AttributionStartChallenge);
        if (!GameEnviroment.Instance.EnableDesignAnalytics)
        {
            return;
        }

        if (GlobalVars.JoinChallengeTimes == 0)
        {
            Analytics.DesignEvent("Challenge:TotalUser");
        }

        if (CloudGameUser.Current.ChallengeLevel == -1)
        {
            Analytics.DesignEvent("Challenge:TodayUser");
            DB.SetInt("JoinChallengeDays", ++GlobalVars.JoinChallengeDays);
        }

        DB.SetInt("JoinChallengeTimes", ++GlobalVars.JoinChallengeTimes);
    }

    /// <summary>The flow switches the cameras, so it waits until the loading screen covers them.</summary>
    private static void ChangeToStage()
    {
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Challenge;
        UIChallengeList.Shown?.HideWindow(true);
        PetManager.Instance?.LoadPetsForGame();
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Game);
        CameraEffectManager.Singleton?.EndBlurRapid();
        GlobalVars.EnterGame();
    }
}
