/*
 * Shows the settings board and writes each switch the player turns straight to GlobalVars or
 * GameEnviroment, with consent also going to GDPRManager. OnCreate binds the handlers; OnShow
 * loads the switches from the stored values, decides which lines and buttons apply, and has
 * Arrange fit the board to them. Nothing is kept here to confirm or undo. Redeeming a code and the
 * social page go through Account.Then, which is handed what to do next.
 */
using System.Numerics;
using Engine.Cameras.Effects;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Cloud;
using Game.Config;
using Game.Editor;
using Game.IngameUi;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>What the player can switch on and off, and the ways to help.</summary>
public sealed class UISetting : UIWindow
{
    /// <summary>Height of the board without lines and buttons.</summary>
    private const float Margins = 182;

    /// <summary>
    /// Looked up at the first read and then kept, like the two grids below.
    /// </summary>
    private TextInput RewordCodeTxt => field ??= GetChildComponent<TextInput>();
    private Grid Lines => field ??= GetChildComponent<Grid>();
    private Grid Buttons => field ??= GetChildComponent<Grid>();

    private static GameEnviroment Enviroment => GameEnviroment.Instance;

    public override void OnCreate()
    {
        AddToggleSelectChangeEvent("MusicBtn", SwitchMusic);
        AddToggleSelectChangeEvent("SoundBtn", SwitchSound);
        AddToggleSelectChangeEvent("OpenEffectBtn", SwitchEffects);
        AddToggleSelectChangeEvent("OpenPushBtn", SwitchPush);
        AddToggleSelectChangeEvent("GDPRBtn", SwitchConsent);
        AddButtonClick("RewordCodeBtn", Redeem);
        AddButtonClick("HelpBtn", static () => Windows.OpenOver<UIHowToPlay>());
        AddButtonClick("ReportBtn", static () => Windows.Open<UIContactUs>());
        AddButtonClick("SocialLoginBtn", static () => Account.Then(static () => Windows.Open<UISocialLogout>()));
        AddButtonClick("CloseBtn", OnClose);
        AddButtonClick("Version", OpenDev);
        GetChildComponent<Label>("Version").SetKey("VersionInfo", Enviroment.VersionString);
        AdTests.AddTo(this);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    /// <summary>Other places change the same values, so all are read anew.</summary>
    public override void OnShow()
    {
        GetChildComponent<Toggle>("MusicBtn").SetSilently(GlobalVars.UseMusic);
        GetChildComponent<Toggle>("SoundBtn").SetSilently(GlobalVars.UseSFX);
        GetChildComponent<Toggle>("OpenEffectBtn").SetSilently(Enviroment.UseShaderEffects);
        // UsePush is a number, of which just 1 shows as on; SwitchPush writes 1 or 0.
        GetChildComponent<Toggle>("OpenPushBtn").SetSilently(GlobalVars.UsePush == 1);
        GetChildComponent<Toggle>("GDPRBtn").SetSilently(GlobalVars.UseGDPR);

        RewordCodeTxt.Value = "";
        GetChild("CodeLine").Active = RewardCodePrompt.IsOffered;
        // Empty unless there is a login manager whose login has succeeded, so CurrentUser is read
        // in that state alone.
        GetChildComponent<Label>("UserID").Text = CloudLoginManager.Instance is { CurrLoginState: KiiLoginState.LoginSuccess } login
            ? Localization.Get("SettingUserId", $"{login.CurrentUser.NumberId}")
            : "";
        GetChild("GDPRLine").Active = GDPRManager.isEuropn;
        GetChild("ReportBtn").Active = Enviroment.CurSkin == SkinName.Wrenmarsh;
        GetChild("SocialLoginBtn").Active = SocialLoginManager.HasLogined();
        SocialLoginManager.RefreshLoginBtn(GetChild("SocialLoginBtn"));
        GetChild("AdTests").Active = Enviroment.TestAD;
        // Must follow the Active assignments above, because the height of the board is counted
        // from the active children.
        Arrange();
        GlobalVars.Ads?.PingAD();
    }

    /// <summary>Lets the button of the social network advertise other games. No edition asks for it.</summary>
    public void RefreshMGLoginState()
    {
        Node button = GetChild("SocialLoginBtn");
        button.Active = true;
        button.Find("NetworkMark")!.Active = false;
        Label words = button.Find<Label>("SocialText")!;
        words.Text = "More Games";
        words.Node.Get<Stick>()!.Enabled = false;
        words.Node.LocalPositionX(0);
        Arrange();
    }

    private void OnClose()
    {
        Close();
        AdTests.OnClose();
    }

    /// <summary>Who gives up waiting for the login still has what they have typed.</summary>
    private void Redeem() => Account.Then(() =>
    {
        // The typed code is read after closing. That works because this class empties the field in
        // OnShow, not when the window goes away.
        Close();
        RewardCodePrompt.Redeem(RewordCodeTxt.Value);
    });

    private static void OpenDev()
    {
        if (Enviroment.OpenDevModeOnMobile)
        {
            Windows.Open<UIDevelopControl>();
        }
    }

    /// <summary>
    /// Switching on also starts the map music; switching off just stores the choice here.
    /// </summary>
    private static void SwitchMusic(bool on)
    {
        GlobalVars.UseMusic = on;
        if (on)
        {
            GlobalVars.Sounds?.PlayMusic("MapMusic");
        }
    }

    private static void SwitchSound(bool on) => GlobalVars.UseSFX = on;

    private static void SwitchPush(bool on) => GlobalVars.UsePush = on ? 1 : 0;

    /// <summary>
    /// The stored value is what OnShow reads back into the switch; GDPRManager is told separately.
    /// </summary>
    private static void SwitchConsent(bool on)
    {
        GlobalVars.UseGDPR = on;
        GDPRManager.SetGDPR(on);
    }

    private void SwitchEffects(bool on)
    {
        Enviroment.UseShaderEffects = on;
        if (on)
        {
            ShowWave();
        }
    }

    /// <summary>A taste of what has been switched on.</summary>
    private void ShowWave()
    {
        const float Seconds = 0.7f;
        Vector2 at = GetChildPos("OpenEffectBtn");
        BaseApplication app = BaseApplication.BaseSingleton;
        Node wave = CurCamera.Node.AddChild("Wave");
        // Both axes are divided by the width, so a unit is equally long on each. On a screen of
        // 1080 by 1920, a button at (270, -420) gives x = 270 / 1080 = 0.25 and y = 0.5 + (960 -
        // 420) / 1080 = 1.
        wave.Add(new ShockWave { Center = new Vector2(at.X / app.Width, 0.5f + (((app.Height / 2f) + at.Y) / app.Width)) });
        // The node lives under the camera, not under this window, so it has to be destroyed when
        // the tween has finished.
        TweenValue.Begin(wave, "ShockWave.Time", Seconds, Seconds).Finished.Add(wave.Destroy);
    }

    /// <summary>The board is as high as what it holds.</summary>
    private void Arrange()
    {
        Lines.Reposition();
        Buttons.Reposition();
        // With 300 for the lines and 160 for the buttons, the board is 182 + 300 + 160 = 642 high.
        GetChildComponent<Sprite>("Android").Height = Margins + HeightOf(Lines) + HeightOf(Buttons);
    }

    /// <summary>
    /// A child counts as a full row and hidden ones take no room: 5 active children out of 8, at a
    /// cell height of 60, give 300.
    /// </summary>
    private static float HeightOf(Grid grid) => grid.Node.Children.Count(static child => child.Active) * grid.CellHeight;
}
