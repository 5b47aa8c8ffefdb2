/*
 * Runs one stage at a time through a GameLogic that OnCreate makes and DoInitState fills. Update
 * counts frames behind the loading screen until the stage can be shown, then starts it. Opening a
 * pop-up pauses the logic, and closing the last one resumes it, with blur and HUD following.
 * Leaving goes through a question: AsksBeforeClosing notes that window in _farewell, and QuitGame
 * ends the program if it is still in front. DoDeInitState clears the stage.
 */
using Foundation;
using Game.BoardView;
using Game.Cloud;
using Game.Editor;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Play;
using Game.Shop;

namespace Game.App;

/// <summary>
/// A stage in play. Starts and ticks it, pauses it under a pop-up, opens the windows at its end, and says what the
/// back key means.
/// </summary>
public sealed class GameStateDefaultImpl : GameState
{
    private const int FramesBehindLoadingScreen = 3;

    /// <summary>After so many a slow machine shows the stage even if its pictures are still blurred.</summary>
    private const int MostFramesBehindLoadingScreen = 100;

    /// <summary>
    /// What the HUD shows over each pop-up, by the name of the window's type. A window that isn't
    /// listed gets the enum's zero value, so renaming a window class means changing its key here.
    /// </summary>
    private static readonly Dictionary<string, HudItem> HudOfWindow = new()
    {
        ["UIGetItem"] = HudItem.Coins,
        ["UIGameEnd"] = HudItem.Coins,
        ["UIStore"] = HudItem.Coins,
        ["UINoMoreHearts"] = HudItem.Coins | HudItem.Hearts,
        ["UIRetry"] = HudItem.Hearts,
        ["UIDevilRewards"] = HudItem.Coins | HudItem.PetPoints,
        ["UINewItem"] = HudItem.Coins | HudItem.PetPoints,
    };

    /// <summary>
    /// Set in OnCreate, which has to run before anything else here. The null checks further down
    /// are for its Try, the stage under way, and not for the logic.
    /// </summary>
    private GameLogic _logic = null!;
    /// <summary>
    /// Frames since DoInitState set it to 0; -1 once the stage has been shown, which stops the
    /// counting.
    /// </summary>
    private int _waitLoadingCount;
    private UIWindow? _farewell;

    /// <summary>
    /// True only while the noted question is itself the pop-up in front; another window over it
    /// makes this false.
    /// </summary>
    public override bool IsFarewell => _farewell is not null && _farewell == GetPopUpWindow();

    public override void OnCreate()
    {
        Log.Info("OnCreate Game State");
        _logic = new GameLogic();
        Log.Info("OnCreate Game State Finished");
    }

    public override void FixedStepUpdate()
    {
        try
        {
            _logic.FixedStepUpdate();
        }
        catch (Exception fault) when (GlobalVars.EditStageMode)
        {
            // Only a stage being edited is recovered. In normal play the filter doesn't match and
            // the exception goes on to the caller.
            StageEditing.Recover(fault);
        }
    }

    public override void Update()
    {
        try
        {
            BoardOverlays.Draw(_logic.Try?.View);
        }
        catch (Exception fault) when (GlobalVars.EditStageMode)
        {
            StageEditing.Recover(fault);
        }

        // Counts up before the call, so the first frame is passed as 1. Setting -1 inside makes
        // the start effect play once for each DoInitState.
        if (_waitLoadingCount >= 0 && IsStageReady(++_waitLoadingCount))
        {
            _waitLoadingCount = -1;
            HudManager.Instance.HideAllItem(immediately: true);
            _logic.PlayStartEffect();
            UILoading.HideLoading();
        }
    }

    private bool IsStageReady(int frames)
    {
        // The pictures are called for once, in the first frame, so that they have the remaining
        // frames to arrive.
        if (frames == 1)
        {
            _logic.Try?.Bars.CallPictures();
        }

        // Frames 1 and 2 are never enough. From 3 to 99 the stage waits as long as the window says
        // it isn't sharp, and at 100 it shows anyway. Without a window there is nothing to wait
        // for, so 3 is enough.
        return frames >= FramesBehindLoadingScreen
            && (frames >= MostFramesBehindLoadingScreen || BaseApplication.BaseSingleton.Scene.Services.Window is not { IsSharp: false });
    }

    public override void PopUpWindow(UIWindow? pWindow)
    {
        // Opening the window that is already in front changes nothing, so the game isn't paused
        // again.
        if (pWindow is null || pWindow == GetPopUpWindow())
        {
            return;
        }

        WindowTutorials.BeforeOpening(pWindow);
        base.PopUpWindow(pWindow);
        _logic.PauseGame();
        string name = pWindow.GetType().Name;
        bool clear = name is "UIPiggyEffect" or "UIGameEndConfirm" or "UIGameHeadRank" or "UIDevTipInGame";
        // The four clear windows get false for all three, UIGameEnd gets true only for the last,
        // and other windows get true for the first and the last.
        CameraEffectManager.Singleton.BlurGameArea(!clear && name != "UIGameEnd", false, !clear);
        HudManager.Instance.SetShowItem(HudOfWindow.GetValueOrDefault(name));
    }

    public override bool ClosePopUpWindow(bool bClose, bool bCloseAfterHide)
    {
        // Any closing ends the farewell, so a question opened later by other means doesn't quit
        // the program.
        _farewell = null;
        if (GetPopUpWindow() is { } closing)
        {
            // With sub-windows still open the game stays paused and the HUD stays as it is.
            if (SubWindowCount == 0)
            {
                HudManager.Instance.HideAllItem(false);
                _logic.ResumeGame(needShowUI: true);
            }

            CameraEffectManager.Singleton.BlurGameArea(false, false, false);
            WindowTutorials.BeforeClosing(closing, toUIRoot: false);
        }

        return base.ClosePopUpWindow(bClose, bCloseAfterHide: false);
    }

    public override void PopUpQuitGameUI(bool confirm)
    {
        if (ChallengeRun.IsPlayed)
        {
            RunExit.Ask(confirm);
        }
        else if (_logic.Try is { } stage)
        {
            StageExit.Ask(stage);
        }
    }

    public override void QuitGame()
    {
        // Read before the stage is given up, since IsFarewell depends on the pop-up in front,
        // which may change on the way.
        bool ends = IsFarewell;
        ActivityManager.SaveDailyActivityProgress();
        _logic.Try?.End.GiveUp();
        if (ends)
        {
            BaseApplication.BaseSingleton.Quit();
        }
    }

    /// <summary>
    /// False lets the program close at once; true means that a question is up, or is still to be
    /// seen, and closing has to wait.
    /// </summary>
    public override bool AsksBeforeClosing()
    {
        if (GlobalVars.IsLoading || StageEditing.IsTrial)
        {
            return false;
        }

        // A lesson would cover the question. A win counts, but a run of the challenge would end with it.
        if (_logic.Try is { } stage && (StageExit.IsFree(stage) || stage.Lesson.IsRunning || (stage.IsStageFinish && !ChallengeRun.IsPlayed)))
        {
            HeartManager.ExitStageRecoverHeart();
            return false;
        }

        // Closing again is an answer, but only to a question that has been seen. While the program is minimised it doesn't even appear.
        if (IsFarewell && (_farewell!.uiWindowState != UIWindowStateEnum.Show || UIWindowManager.Singleton.Topmost(static window => window.IsAboveAll) is not null))
        {
            return true;
        }

        UIWindow? before = GetPopUpWindow();
        PopUpQuitGameUI(confirm: true);
        _farewell = GetPopUpWindow();
        // True only if the call has put another window in front. If the question was already
        // there, or none could be opened, the pop-up is the same as before and closing goes on.
        return _farewell != before;
    }

    public override void PopUpGameEndUI() => Windows.Open<UIGameEnd>(static offer => offer.RefreshBoard());

    public override void PopUpGameEndSpecialUI() => Windows.Open<UIGameEndSpecial>();

    public override void PopUpRetryUI(bool bShowReduceHeart)
    {
        UIRetry result = Windows.Get<UIRetry>();
        // Without a stage under way the window keeps the outcome it had.
        result.Outcome = _logic.Try?.End.Outcome ?? result.Outcome;
        if (bShowReduceHeart)
        {
            result.SetShowReduceHeart();
        }

        // The result window is only filled above. ShowNext decides what opens, so the filling has
        // to come first.
        WinRewards.ShowNext(after: null);
    }

    public override void PopUpChallengeStageUI(bool refresh) => Windows.Open<UIChallengeStage>(refresh ? static between => between.Refresh() : null);

    public override void BackToMap() => GlobalVars.BackToMap();

    public override void OnBackKey()
    {
        // A story that is due waits for the map, but mustn't lock in who plays the stage again first.
        bool leadsToStory = GlobalVars.NeedPlayArearTip == 1 && _logic.Try?.End.Outcome is { OpensNext: true } && GetPopUpWindow() is null or UIRetry;
        // In these cases the key is swallowed, even when a window holds it.
        if (GlobalVars.IsLoading || GlobalVars.LockBackButton || leadsToStory)
        {
            return;
        }

        // A lesson counts as running if its window can be seen or the stage says so. It blocks the
        // quit button and the pop-up below, but not a window that holds the back key.
        bool isLesson = Windows.IsVisible<UIFTUE>() || _logic.Try is { Lesson.IsRunning: true };
        if (HolderOfBackKey is { } holder)
        {
            holder.OnBackKey();
        }
        else if (!isLesson && HudManager.Instance.ShownItems.HasFlag(HudItem.MainMenu))
        {
            // Comes before the pop-up's own handling: while the HUD shows the main menu, the key
            // acts as its quit button.
            HudManager.Instance.OnQuitClicked();
        }
        else if (!isLesson)
        {
            GetPopUpWindow()?.OnBackKey();
        }
    }

    protected override void DoInitState()
    {
        Log.Info("DoInitGameState");
        FtueManager.Instance.InitFtue();
        FtueManager.Instance.LoadStageFtue(FtueType.Game);
        if (StageEditing.IsTrial)
        {
            StageEditing.Instance.ReturnToEditor();
        }
        else
        {
            _logic.Init(-1);
        }

        Windows.Get<UIGameBackground>().ShowGameBackground();
        UICloudConnect.Dismiss();
        // Starts the count in Update that ends with the loading screen being hidden, so it comes
        // after the stage has been set up.
        _waitLoadingCount = 0;
        CameraEffectManager.Singleton.EndBlurRapid();
    }

    protected override void DoDeInitState()
    {
        Windows.Get<UIGameBackground>().HideWindow(false);
        // The stage is cleared before the running state is saved and the map's pop-ups are told.
        _logic.ClearGame();
        BaseApplication.BaseSingleton.SaveRunning();
        MapPopManager.AfterStage();
    }
}
