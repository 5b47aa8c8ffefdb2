using Game.App;
using Game.Cloud;
using Game.IngameUi;
using static Game.App.UILoading.LoadingResult;

namespace Game.Modes;

/// <summary>The way into the lobby: past the login, a reward that waits, and the room's list.</summary>
internal static class ChallengeEntry
{
    private const float TimeOut = 20;

    private static RankManager Ranks => RankManager.Singleton!;

    public static void Open()
    {
        if (!ChallengeManager.IsOn)
        {
            return;
        }

        if (GlobalVars.HasNewVersion)
        {
            AskForUpdate();
            return;
        }

        LoginState.Instance.DropPopUpWindows();
        Account.Then(Enter);
    }

    private static void AskForUpdate() => UIMessageBox.ShowConfirm(
        Localization.Get("NeedNewVersion"),
        issub: false,
        left: null,
        right: static () =>
        {
            Windows.CloseFront();
            AnnouncedVersion.OpenPage();
        },
        Localization.Get("NeedNewVersionCancelBtn"),
        Localization.Get("NeedNewVersionOKBtn"));

    private static void Enter()
    {
        if (ChallengeManager.CanGetChallengeReward)
        {
            // After a run, the map is only a frame away.
            Timer.AddDelayFunc(static () => Windows.State is LoginState, static () => Windows.Open<UIChallengeReward>());
            return;
        }

        UnsentRun.SendAgain();
        GlobalVars.StartLoadingChallenge = 0;
        UILoading.ShowLoadingWaitServer(Poll, TimeOut, Begin, GiveUp);
    }

    /// <summary>An earlier try may have failed, or been given up while it waited.</summary>
    private static void Begin()
    {
        if (Ranks.CurLoadingState != RankManager.LoadingState.Succeed)
        {
            Ranks.CurLoadingState = RankManager.LoadingState.Idle;
        }
    }

    private static UILoading.LoadingResult Poll()
    {
        switch (CloudLoginManager.Instance!.CurrLoginState)
        {
            case KiiLoginState.LoginFailed:
                Analytics.DesignEvent("Challenge:FailedLogin");
                return Failed;
            case KiiLoginState.Logining:
                return Waiting;
        }

        if (RankManager.IsCommitingChallengeResult)
        {
            return Windows.IsVisible<UIMessageBox>() ? MakeWayForQuestion() : Waiting;
        }

        if (Ranks.CurLoadingState == RankManager.LoadingState.Failed)
        {
            Analytics.DesignEvent("Challenge:FailedRanking");
            return Failed;
        }

        if (Ranks.IsCachedDataAvailable())
        {
            Arrive();
            return Suc;
        }

        if (!Ranks.IsLoadingRank())
        {
            GlobalVars.StartLoadingChallenge = Timer.GetSysTimeSinceStartUp();
            Analytics.DesignEvent("Challenge:StartLoading");
            Windows.Get<UIChallengeList>().InitCloudData();
        }

        return Waiting;
    }

    /// <summary>The player is asked whether to send the result again, and couldn't answer under the loading screen.</summary>
    private static UILoading.LoadingResult MakeWayForQuestion()
    {
        Timer.AddDelayFunc(static () => !Windows.IsVisible<UIMessageBox>() && !GlobalVars.IsLoading, Open);
        return Suc;
    }

    private static void Arrive()
    {
        // Midnight may have come during the wait.
        if (ChallengeManager.CanGetChallengeReward)
        {
            Windows.Open<UIChallengeReward>();
            return;
        }

        // The map's own windows may have come up meanwhile.
        LoginState.Instance.DropPopUpWindows();
        Windows.Get<UIChallengeList>().ShowWindow();
        double began = GlobalVars.StartLoadingChallenge;
        Analytics.DesignEvent("Challenge:LoadingSuc", began == 0 ? 0 : (float)(Timer.GetSysTimeSinceStartUp() - began));
        GlobalVars.StartLoadingChallenge = 0;
    }

    private static void GiveUp()
    {
        Analytics.DesignEvent("Challenge:TimeOut");

        // When its time runs out, the loading screen says so itself.
        if (!Windows.IsVisible<UIMessageBox>())
        {
            UIMessageBox.Tell("ServerTimeOut");
        }
    }
}
