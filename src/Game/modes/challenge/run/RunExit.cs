using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;
using Game.Play;
using Game.Shop;

namespace Game.Modes;

/// <summary>The ways out of a run. Each drops what the pets have lent, and gives the map its own stage back.</summary>
public static class RunExit
{
    private const double MapSettles = 0.1;
    private const double RewardDelay = 2;

    /// <summary>The loading screen is closing over the run.</summary>
    public static bool IsLeaving { get; private set; }

    /// <summary>The player wants to go while the run could go on.</summary>
    /// <param name="confirm">They are asked, and their result is sent. Otherwise it ends at once and unsent.</param>
    public static void Ask(bool confirm)
    {
        if (!confirm)
        {
            AtMidnight(submitData: false, isTold: false);
        }
        else if (!IsLeaving && StageTry.Current is not { Game.IsOver: true })
        {
            bool isOver = ChallengeManager.IsRunDayOver;
            UIMessageBox.ShowConfirm(
                Localization.Get(isOver ? "RunDayOver" : "UIChallengeQuitAlert"),
                issub: true,
                null,
                () => ToMap(submitData: !isOver),
                Localization.Get("BackBtn"),
                Localization.Get("QuitBtn"));
            UIMessageBox.Warn();
        }
    }

    public static void ToLobby() => QuitChallenge(submitData: true, static () => LoginState.Instance.PopChallengeListUI());

    /// <param name="isTold">The player knows already that midnight has ended the run.</param>
    public static void AtMidnight(bool submitData, bool isTold) => QuitChallenge(submitData, () => AfterMidnight(isTold));

    internal static void Forget() => IsLeaving = false;

    /// <summary>Midnight may have come during the question. What that has promised holds.</summary>
    private static void ToMap(bool submitData)
    {
        Action? onMap = GameState.Instance is { IsFarewell: true } ? BaseApplication.BaseSingleton.Quit
            : ChallengeManager.IsRunDayOver ? static () => AfterMidnight(isTold: true)
            : null;
        Windows.CloseFront();
        QuitChallenge(submitData, onMap);
    }

    /// <summary>The result is sent last, so that a question about its failure doesn't go with the stage's windows.</summary>
    /// <param name="onMap">What follows there.</param>
    private static void QuitChallenge(bool submitData, Action? onMap)
    {
        if (IsLeaving)
        {
            return;
        }

        IsLeaving = true;
        GameLogic.Singleton.PauseGame();
        UILoading.ShowLoading(() =>
        {
            StageTry.Current?.End.TakeWin();
            GameLogic.Singleton.ClearGame();
            GameUserItemManager.Instance.ClearTemporaryPetItem();
            RankManager.Singleton?.QuitChallenge(submitData);
            ChallengeRun.Forget();
            GlobalVars.CurStageNum = LocalUser.Current.StageAvailableCount;
            GlobalVars.BackToMap();
            Timer.AddDelayFunc(MapSettles, () =>
            {
                IsLeaving = false;
                onMap?.Invoke();

                // The lobby keeps the screen closed for its own wait.
                if (!UILoading.WaitsForServer)
                {
                    UILoading.HideLoading();
                }
            });
        });
    }

    /// <summary>The new day's login begins on the map, and until it ends nobody knows of a reward.</summary>
    private static void AfterMidnight(bool isTold) => Timer.AddDelayFunc(
        RewardDelay,
        () => Timer.AddDelayFunc(static () => !CloudLoginManager.IsLoggingIn, () => OfferReward(isTold)));

    /// <summary>Where no reward waits, nor a result that would bring one, the run would end without a word.</summary>
    private static void OfferReward(bool isTold)
    {
        if (GlobalVars.CurAppFlow != TAppFlow.Map || GlobalVars.IsLoading || RankManager.IsCommitingChallengeResult)
        {
            return;
        }

        if (ChallengeManager.CanGetChallengeReward)
        {
            MapPopManager.PopChallengeReward();
        }
        else if (!isTold)
        {
            UIMessageBox.Tell("RunDayOver");
        }
    }
}
