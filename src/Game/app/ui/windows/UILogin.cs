using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Config;
using Game.Editor;
using Game.IngameUi;
using Game.Map;
using Game.Social;

namespace Game.App;

/// <summary>The title, with the way into the game.</summary>
public sealed class UILogin : UIWindow
{
    /// <summary>Seconds for which the loading screen still covers the map, or the title.</summary>
    private const double ScreenSettles = 0.4;

    /// <summary>So many taps on the unseen button in the corner are no accident.</summary>
    private const int DebugClicks = 3;

    private Node Buttons => field ??= GetChild();

    private DebugBoard? _debugBoard;
    private int _clickDebugCount;
    private bool _isBackdrop;

    /// <summary>Takes a new player into the first stage and all others to the map.</summary>
    /// <param name="onEnter">What happens to the title, behind the loading screen.</param>
    public static void EnterGame(Action? onEnter)
    {
        if (LocalUser.Current.StageAvailableCount == 1)
        {
            GlobalVars.InvokeStarterStep(StarterStep.ClickPlayBtn);

            // Once the HUD is made the comic leads nowhere: who comes back to the title has seen it.
            if (GameEnviroment.Instance.useComic && Only<HudManager>.Instance is null)
            {
                Windows.Open<UIComic>();
            }
            else if (GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh)
            {
                UILoading.ShowLoading(static () => Windows.Get<UILogin>().ShowBehindTerms());
            }
            else
            {
                UILoading.ShowLoading(EndOpening);
            }

            return;
        }

        UILoading.ShowLoading(() => EnterMap(onEnter));
        UILoading.Meanwhile(
            Match3Application.Singleton.EnterLoading,
            static () => Windows.Get<UIStageInfo>(),
            static () => Windows.Get<UIInGameNotice>(),
            static () => Windows.Get<UIRankBottom>(),
            Initor.MakeMapAhead);
    }

    /// <summary>Behind the loading screen: into the first stage, or to the map if the account has brought stages back meanwhile.</summary>
    internal static void EndOpening()
    {
        Windows.Existing<UILogin>()?.Leave();
        if (LocalUser.Current.StageAvailableCount == 1)
        {
            UIComic.EnterGame();
        }
        else
        {
            EnterMap(null);
        }
    }

    public void Leave()
    {
        HideWindow(true);
        UIWindowManager.Singleton.DestroyWindow(this, immediately: false);
    }

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override void OnCreate()
    {
        AddButtonClick("PlayBtn", OnPlayBtnClick);
        AddButtonClick("SettingBtn", static () => Windows.Open<UISetting>());
        AddButtonClick("SocialLoginBtn", OnSocialBtnClick);
        if (GameEnviroment.Instance.OpenDevModeOnMobile)
        {
            OpenDebugMode();
        }
        else if (!GameEnviroment.Instance.UseRewardCode)
        {
            AddDebugClick(static () => GameEnviroment.Instance.UseRewardCode = GameEnviroment.Instance.TestAD = true);
        }
    }

    public void OpenDebugMode()
    {
        _debugBoard = new DebugBoard(this);
        AddDebugClick(_debugBoard.Show);
    }

    public override void OnShow()
    {
        UIObject.Find<Label>("QQGroup")?.Text = StringHelper.GetQQGroupStr();
        GetChild("DevelopWarning").Active = GameEnviroment.Instance.OpenDevModeOnMobile;
        SocialLoginManager.Instance.OnLoginSuccess -= Instance_OnLoginSuccess;
        SocialLoginManager.Instance.OnLoginSuccess += Instance_OnLoginSuccess;
        RefreshLoginUI();
        ShowButtons();
    }

    public void RefreshLoginUI()
    {
        GetChild("SocialLoginBtn").Active = SocialLoginManager.CanConnect;
        GetChild("FacebookLoginRewards").Active = !ConnectionGold.WasHad;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        ShowButtons();
    }

    public override void OnScreenChanged()
    {
        float scale = BaseApplication.BaseSingleton.Height / DesignScreen.DrawnHeight;
        UIObject.Scale = new Vector3(scale, scale, 1);
    }

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        GlobalVars.InitFinished = true;
    }

    private static void EnterMap(Action? onEnter)
    {
        Match3Application.Singleton.EnterLoading();
        GlobalVars.EnterToMapStep1();
        onEnter?.Invoke();
        Timer.AddDelayFunc(ScreenSettles, () => UILoading.HideLoading());
    }

    private void AddDebugClick(Action reveal) => AddButtonClick("DebugBtn", () =>
    {
        if (++_clickDebugCount >= DebugClicks)
        {
            reveal();
        }
    });

    /// <summary>Their entrance would be wasted behind the loading panel.</summary>
    private void ShowButtons() => Buttons.Active = Match3Application.Singleton.LoadingPanel is null && !_isBackdrop;

    /// <summary>Shows only the bay, as the name would stick out behind them. Whoever comes back to the title finds a new one.</summary>
    private void ShowBehindTerms()
    {
        _isBackdrop = true;
        GetChild("Logo").Active = false;
        ShowWindow();
        GlobalVars.Sounds?.PlayMusic("MapMusic");
        Timer.AddDelayFunc(ScreenSettles, static () => UILoading.HideLoading(UIPrivacyPolicy.Ask));
    }

    private void OnPlayBtnClick()
    {
        if (GlobalVars.IsLoading)
        {
            return;
        }

        _debugBoard?.ApplySwitches();
        GlobalVars.Ads?.HideBanner();
        EnterGame(Leave);
        SocialLoginManager.Instance.OnLoginSuccess -= Instance_OnLoginSuccess;
    }

    private static void OnSocialBtnClick()
    {
        if (GlobalVars.IsLoading)
        {
            return;
        }

        GlobalVars.ReportOtherFirstClick("ClickSocial");
        GlobalVars.GiveFacebookGold = ConnectionGold.FromTitle;
        Analytics.DesignEvent("Social:UI Login Facebook Login");
        SocialLoginManager.Instance.Login();
    }

    /// <summary>The good news waits for the map, where its coins have a counter to fly to.</summary>
    private void Instance_OnLoginSuccess()
    {
        Windows.CloseFront();
        OnPlayBtnClick();
        MapPopManager.Queue<UISocialLoginConnect>();
        Timer.AddDelayFunc(static () => Only<HudManager>.Instance is not null, Windows.Get<UISocialLoginConnect>().HoldGold);
    }
}
