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

    private Toggle _openPush = null!;
    private Toggle _openEffect = null!;
    private Toggle _music = null!;
    private Toggle _sound = null!;
    private Toggle _gdpr = null!;
    private TextInput _rewordCodeTxt = null!;
    private Grid _lines = null!;
    private Grid _buttons = null!;

    private static GameEnviroment Enviroment => GameEnviroment.Instance;

    public override void OnCreate()
    {
        _lines = GetChildComponent<Grid>("Lines");
        _buttons = GetChildComponent<Grid>("Buttons");
        _music = AddToggleSelectChangeEvent("MusicBtn", SwitchMusic);
        _sound = AddToggleSelectChangeEvent("SoundBtn", SwitchSound);
        _openEffect = AddToggleSelectChangeEvent("OpenEffectBtn", SwitchEffects);
        _openPush = AddToggleSelectChangeEvent("OpenPushBtn", SwitchPush);
        _gdpr = AddToggleSelectChangeEvent("GDPRBtn", SwitchConsent);
        _rewordCodeTxt = GetChildComponent<TextInput>("RewordCodeTxt");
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
        _music.SetSilently(GlobalVars.UseMusic);
        _sound.SetSilently(GlobalVars.UseSFX);
        _openEffect.SetSilently(Enviroment.UseShaderEffects);
        _openPush.SetSilently(GlobalVars.UsePush == 1);
        _gdpr.SetSilently(GlobalVars.UseGDPR);

        _rewordCodeTxt.Value = "";
        GetChild("CodeLine").Active = RewardCodePrompt.IsOffered;
        GetChildComponent<Label>("UserID").Text = CloudLoginManager.Instance is { CurrLoginState: KiiLoginState.LoginSuccess } login
            ? Localization.Get("SettingUserId", $"{login.CurrentUser.NumberId}")
            : "";
        GetChild("GDPRLine").Active = GDPRManager.isEuropn;
        GetChild("ReportBtn").Active = Enviroment.CurSkin == SkinName.Wrenmarsh;
        GetChild("SocialLoginBtn").Active = SocialLoginManager.HasLogined();
        SocialLoginManager.RefreshLoginBtn(GetChild("SocialLoginBtn"));
        GetChild("AdTests").Active = Enviroment.TestAD;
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
        Close();
        RewardCodePrompt.Redeem(_rewordCodeTxt.Value);
    });

    private static void OpenDev()
    {
        if (Enviroment.OpenDevModeOnMobile)
        {
            Windows.Open<UIDevelopControl>();
        }
    }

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
        wave.Add(new ShockWave { Center = new Vector2(at.X / app.Width, 0.5f + (((app.Height / 2f) + at.Y) / app.Width)) });
        TweenValue.Begin(wave, "ShockWave.Time", Seconds, Seconds).Finished.Add(wave.Destroy);
    }

    /// <summary>The board is as high as what it holds.</summary>
    private void Arrange()
    {
        _lines.Reposition();
        _buttons.Reposition();
        GetChildComponent<Sprite>("Android").Height = Margins + HeightOf(_lines) + HeightOf(_buttons);
    }

    private static float HeightOf(Grid grid) => grid.Node.Children.Count(static child => child.Active) * grid.CellHeight;
}
