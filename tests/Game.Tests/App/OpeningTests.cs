using Game.App;

namespace Game.Tests.App;

public sealed class OpeningTests : HeadlessGame
{
    [Fact]
    public void TheSettingsWorkInAStageToo()
    {
        Start();
        PlayUntil(() => Windows.State is GameState && !GlobalVars.IsLoading);
        Windows.Open<UISetting>();
        PlayUntil("UISetting");

        Click("UISetting", "HelpBtn");
        PlayUntil("UIHowToPlay");
        Click("UIHowToPlay", "CloseBtn");
        PlayUntil("UISetting");
        Click("UISetting", "CloseBtn");

        Assert.Null(PopUp);
    }

    [Fact]
    public void AWindowClosesItselfAndNoOther()
    {
        StartAtTitle();
        Windows.Open<UIQuitConfirm>();
        UISetting covered = Windows.OpenOver<UISetting>();
        UIHowToPlay front = Windows.OpenOver<UIHowToPlay>(help => Assert.False(help.Visible));

        covered.Close();
        Assert.Same(front, Windows.Front);
        front.Close();
        front.Close();

        Assert.Equal("UIQuitConfirm", PopUp);
    }
}
