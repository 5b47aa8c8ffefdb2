using Game.App;
using Game.BoardView;
using Game.Editor;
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

    /// <summary>Reads the first stage, or says why there can be no run. It comes before the fee.</summary>
    public static bool Admit()
    {
        if (ChallengeRun.IsClockSetBack)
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
        ChallengeRun.Begin();
        GlobalVars.CurStageNum = ChallengeManager.GetChallengStage(isStart: true);

        // Midnight may have come since the admission.
        GlobalVars.CurStageData = StageLoader.LoadCurrentStage() ?? GlobalVars.CurStageData;
        GlobalVars.UsingItem = PurchasedItem.None;
        GlobalVars.Sounds?.StopMusic(MusicFade);
        HudManager.Instance.HideAllItem(false);
        UILoading.ShowLoading(ChangeToStage, TimeOut);
        UIStageEditor.MakeAhead();
    }

    private static bool Refuse(string why)
    {
        UIMessageBox.Tell(why);
        return false;
    }

    /// <summary>The flow switches the cameras, so it waits until the loading screen covers them.</summary>
    private static void ChangeToStage()
    {
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Challenge;
        UIChallengeList.Shown?.HideWindow(true);
        PetManager.Instance?.LoadPetsForGame();
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Game);
        CameraEffectManager.Singleton.EndBlurRapid();
        GlobalVars.EnterGame();
    }
}
