/*
 * Gives the shared application its cameras, window manager, loading panel and HUD, and holds back
 * work that would come too early. Init makes the window manager first, since the loading panel
 * hangs on one of its anchors. Two flags do the holding: pausing and resuming wait for
 * GlobalVars.InitFinished, the managers' update in each frame for LoadingFinished.
 */
using Engine.Scenes;
using Foundation;
using Game.Config;
using Game.IngameUi;
using Game.Social;

namespace Game.App;

/// <summary>The application of these editions: its loading panel, its HUD and its music.</summary>
public class TamsyApplication(Scene scene, Routines routines) : Match3Application(scene, routines)
{
    /// <summary>In Dunmere, who comes from this version or an earlier one connects anew.</summary>
    private const int LastVersionToReconnect = 80;

    public override void Init()
    {
        Node gameRoot = Scene.Find("GameRoot")!;
        Node uiRoot = Scene.Find("UIRoot")!;
        GlobalVars.cameraGame = gameRoot.Find("Camera");
        GlobalVars.cameraUI = uiRoot.Find("CameraUI");
        _ = new UIWindowManager(ResourceManager.Singleton, gameRoot, uiRoot);
        ShowLoadingPanel();
    }

    public override void EnterLoading()
    {
        // The way into the game can be taken more than once, but the HUD is made only the first
        // time.
        if (Only<HudManager>.Instance is null)
        {
            _ = new TamsyHudManager();
        }

        // Last versions 1 to 80 lose their login here; 0 and 81 keep it.
        if (GameEnviroment.Instance.CurSkin == SkinName.Dunmere && GlobalVars.LastClientVersionNumber is >= 1 and <= LastVersionToReconnect && SocialLoginManager.HasLogined())
        {
            SocialLoginManager.CancelSDKLogin();
        }
    }

    public override void OnAppPause(bool bPause)
    {
        if (GlobalVars.InitFinished)
        {
            base.OnAppPause(bPause);
        }
    }

    protected override void DoUpdate()
    {
        if (LoadingFinished)
        {
            base.DoUpdate();
        }
    }

    private void ShowLoadingPanel()
    {
        Cover = ResourceManager.Singleton.CreateUI(nameof(LoadingPanel), UIWindowManager.Singleton.UIAnchorObject(UIWindowManager.Anchor.Center));
        LoadingPanel = Cover.Get<LoadingPanel>();
    }
}
