using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;

namespace Game.Tests.AllWindows;

public sealed class AllWindowsTests : WindowTour
{
    [Fact]
    public void EveryWindowCanBeShownAndClosedTwice()
    {
        Visit(Examples.SelectMany(example => Enumerable.Repeat(example, 2)), Language.English, wide: false, (_, window) =>
        {
            FindParts(window);
            Play(1);
        });

        Assert.True(Report.Length == 0, string.Join('\n', Report));
    }

    [Fact]
    public void EveryWindowCanBeReadInEveryLanguage()
    {
        foreach (Language language in Enum.GetValues<Language>())
        {
            Visit(Examples, language, wide: false, ReadTexts);
        }

        Visit(Examples, Language.English, wide: true, ReadTexts);

        Assert.True(Report.Length == 0, string.Join('\n', Report));
    }

    [Fact]
    public void EveryButtonThatIsShownHasAListener()
    {
        Visit(Examples, Language.English, wide: false, FindDeadButtons);

        Assert.True(Report.Length == 0, string.Join('\n', Report));
    }

    [Theory]
    [InlineData("CloseBtn")]
    [InlineData("CancelBtn")]
    public void AWindowGoesWhenItsButtonSaysSo(string button)
    {
        // The bar below the board only puts its item back.
        Visit(Examples.Where(example => example.Window != nameof(UIGameBottom)), Language.English, wide: false, (example, window) =>
        {
            Play(0.5);
            if (window.UIObject.Find(button) is { } node && Scene.Touches.ReachOf(node) is { Possible: true } reach)
            {
                Press(reach.Point);
                Play(1);
                if (window is { Visible: true, uiWindowState: UIWindowStateEnum.Show })
                {
                    Note($"{example}", $"stays when {button} is pressed");
                }
            }
        });

        Assert.True(Report.Length == 0, string.Join('\n', Report));
    }

    [Fact]
    public void BrokenWindowsAreAllReportedAtOnce()
    {
        WindowExample[] broken =
        [
            Setting("lacks", window => window.AddButtonClick("NopeBtn", () => { })),
            Setting("throws", _ => throw new InvalidOperationException("no data")),
            Setting("long", window => window.GetChildComponent<Label>("Version").Text = new string('W', 40)),
            Setting("untold", _ => Localization.Get("Nope")),
        ];

        Visit(broken, Language.German, wide: false, ReadTexts);

        Assert.Collection(
            Report,
            line => Assert.StartsWith("UISetting (lacks): window lacks an object: window UISetting, object NopeBtn [German]", line),
            line => Assert.StartsWith("UISetting (lacks): window lacks a component", line),
            line => Assert.Matches(@"^UISetting \(long\) \S*Version: shrinks to \d+% \[German]$", line),
            line => Assert.Contains("UISetting (throws): showing it failed: exception System.InvalidOperationException: no data", line),
            line => Assert.Equal("UISetting (untold): asks for Nope, a key without a text [German]", line));
    }

    private static WindowExample Setting(string @case, Action<UISetting> damage) => WindowExample.Of<UISetting>(@case, window =>
    {
        WindowManager.DestroyWindow(window);
        WindowExample.Plain(nameof(UISetting)).Show();
        damage(WindowManager.GetUIWindow<UISetting>());
    });
}
