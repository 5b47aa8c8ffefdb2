/*
 * Carries the game from start to quit. Load makes the window drawer and starts the coroutine that
 * takes the loading steps and sets LoadingFinished at the end. Until then DoFixedUpdate runs only
 * the player's tick, the window helper and the object pool; afterwards notices, videos and the HUD
 * join in. TryChangeState guards the way into a stage, and ReturnFromStage leads back to the
 * title's state when that throws.
 */
using Engine.Scenes;
using Foundation;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Play;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>The game's application: loads everything, then keeps its managers going.</summary>
public abstract partial class Match3Application(Scene scene, Routines routines) : BaseApplication(scene, routines)
{
    private readonly PlayerLoading _loading = new(new World());
    private readonly PlayerTick _player = new();

    public static Match3Application Singleton => (Match3Application)BaseSingleton;

    /// <summary>The way from the title into the game: now the HUD is needed.</summary>
    public virtual void EnterLoading()
    {
    }

    public override void Load()
    {
        // Reads the window manager's anchor, so the manager must exist by now; TamsyApplication
        // makes it in Init.
        _ = new UIDrawer(UIWindowManager.Singleton.GameAnchorObject);
        StartPlayTime();
        StartCoroutine(TakeLoadingSteps());
    }

    public override void OnAppPause(bool bPause)
    {
        base.OnAppPause(bPause);
        if (bPause)
        {
            GlobalVars.Sounds?.PauseAll();
            SocialLoginManager.Instance.OnPause();
        }
        else
        {
            GlobalVars.Sounds?.ResumeAll();
            SocialLoginManager.Instance.OnResume();
        }
    }

    public override void OnAppQuit()
    {
        // Comes before Settle and the base class's quit, so that they find the win booked. With no
        // stage under way there is nothing to book.
        Guard.Run("booking a win that is under way", static () => StageTry.Current?.End.TakeWin());
        Leaving.Settle();
        base.OnAppQuit();
    }

    protected override State? DoCreateState(int statEnum) => (StateEnum)statEnum switch
    {
        StateEnum.Login => new LoginStateDefaultImpl(),
        StateEnum.Game => new GameStateDefaultImpl(),
        _ => null,
    };

    protected override void DoUpdate()
    {
        base.DoUpdate();
        Only<CameraEffectManager>.Instance?.Update();
        Only<FlyEffectManager>.Instance?.Update();
        Only<UIDrawer>.Instance?.Update();
    }

    protected override void DoFixedUpdate()
    {
        _player.Run(LoadingFinished, GetPlayTime());
        WindowHelper.Update();
        GameObjectPool.Instance.PoolUpdate();
        if (LoadingFinished)
        {
            TellOfTheSave();
            Only<VideoStandIn>.Instance?.Update();
            InGameNoticeManager.Instance.Update();
            Only<HudManager>.Instance?.Update();
            // Holds only in the very tick that StillSince names, so Greet is tried once as the
            // touches come to rest and not in each tick after.
            if (Scene.Touches.StillSince == Scene.Clock.Tick)
            {
                NotificationManager.Singleton?.Greet();
            }
        }
    }

    protected override void TryChangeState(int state)
    {
        // Taken before the change, so that ReturnFromStage gets the flow as it stood before the
        // attempt. Only a failure to enter a stage is caught; one on the way to another state goes
        // to the caller.
        TAppFlow before = GlobalVars.LastFlow;
        try
        {
            ChangeState(state);
        }
        catch (Exception exception) when (state == (int)StateEnum.Game)
        {
            Log.Error("The stage can't be entered", exception);
            ReturnFromStage(before);
        }
    }

    private static void TellOfTheSave()
    {
        // The notice is asked for last, as asking takes it. While the game loads or a window is in
        // front it stays for a later tick.
        if (!GlobalVars.IsLoading && Windows.Front is null && DB.TryTakeNotice(out string notice))
        {
            UIMessageBox.Tell(notice);
        }
    }

    private void ReturnFromStage(TAppFlow flow)
    {
        try
        {
            HeartManager.ExitStageRecoverHeart();
            GlobalVars.CurAppFlow = flow;
            ChangeState((int)StateEnum.Login);
            if (flow == TAppFlow.LoginScreen)
            {
                // A new player has come past the title without seeing it.
                Windows.Get<UILogin>().ShowWindow();
            }

            // The message is handed over as a callback, so that it comes once the loading screen
            // is hidden.
            UILoading.HideLoading(() => UIMessageBox.Tell("StageNotEntered"));
        }
        catch (Exception exception)
        {
            Log.Error("The way back from a stage failed", exception);
            // With the way back failed too there is no state left to show, so the player can only
            // quit.
            ErrorScreen.Show(Scene, "GameStopped", exception, Quit);
        }
    }
}
