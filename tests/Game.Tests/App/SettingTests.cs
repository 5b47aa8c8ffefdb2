using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Tests.App;

public sealed class SettingTests : HeadlessGame
{
    [Fact]
    public void EachSwitchDoesWhatItSaysAndStaysThatWay()
    {
        OpenSettings();
        Assert.Equal((true, true, true, 1), Settings());
        Assert.True(Scene.Services.Sounds!.UseMusic);

        string[] switches = ["MusicBtn", "SoundBtn", "OpenEffectBtn", "OpenPushBtn"];
        foreach (string name in switches)
        {
            Click("UISetting", name);
        }

        Assert.Equal((false, false, false, 0), Settings());
        Assert.False(Scene.Services.Sounds.UseMusic);
        Assert.False(Scene.Services.Sounds.UseSFX);

        Start();
        PlayUntil("UILogin");
        Assert.Equal((false, false, false, 0), Settings());
        Click("UILogin", "SettingBtn");
        PlayUntil("UISetting");
        UIWindow window = WindowManager.GetUIWindow("UISetting")!;
        Assert.All(switches, name => Assert.False(window.GetChildComponent<Toggle>(name).Value, name));

        Click("UISetting", "MusicBtn");
        Click("UISetting", "OpenEffectBtn");
        Play(1);
        Assert.True(Scene.Services.Sounds.UseMusic);
        Assert.Equal((true, false, true, 0), Settings());
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheSocialButtonCanAdvertiseMoreGames()
    {
        OpenSettings();
        UISetting window = Windows.Get<UISetting>();
        window.RefreshMGLoginState();
        Play(0.1);
        Label words = window.GetChildComponent<Label>("SocialText");
        Assert.Equal(("More Games", true, 0f), (words.Text, words.Node.ActiveInTree, words.Node.Position.X));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TextsFollowTheLanguageWhileTheWindowIsOpen()
    {
        OpenSettings();
        UIWindow window = WindowManager.GetUIWindow("UISetting")!;
        Label version = window.GetChildComponent<Label>("Version");
        string english = version.Text;

        Scene.Services.Texts.Language = "Russian";

        Assert.Equal("НАСТРОЙКИ", window.GetChildComponent<Label>("Title").Text);
        Assert.Equal(english.Replace("Version", "Версия", StringComparison.Ordinal), version.Text);
    }

    [Fact]
    public void EscapeAsksBeforeTheGameEnds()
    {
        StartAtTitle();
        PressEscape();
        Assert.Equal("UIQuitConfirm", PopUp);
        Click("UIQuitConfirm", "CancelBtn");
        Play(0.5);
        Assert.Null(PopUp);

        PressEscape();
        Click("UIQuitConfirm", "ConfirmBtn");
        Assert.False(BaseApplication.BaseSingleton.IsQuitting);
        PlayUntil("UILoading");
        Assert.True(BaseApplication.BaseSingleton.IsQuitting);
    }

    private static (bool Music, bool Sound, bool Effects, int Push) Settings() =>
        (GlobalVars.UseMusic, GlobalVars.UseSFX, GameEnviroment.Instance.UseShaderEffects, GlobalVars.UsePush);

    private void OpenSettings()
    {
        StartAtTitle();
        Click("UILogin", "SettingBtn");
        PlayUntil("UISetting");
    }
}
