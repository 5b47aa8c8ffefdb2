using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Tests.AllWindows;

/// <summary>Who presses a button again and again, since nothing seems to happen, gets what it says once, and nothing else.</summary>
public sealed class HurriedPressTests : WindowTour
{
    private const double PressSeconds = 0.06;
    private const int Coins = 1000;

    /// <summary>Seconds after each press; the last time is for what is still on its way.</summary>
    private static readonly double[] Pauses = [0.14, 0.34, 0.1, 0.24, 0.8];

    [Fact]
    public void FivePressesOnAButtonPayOrderOrBeginOneThing()
    {
        // The examples over a stage neither sell nor begin anything there.
        List<WindowExample> examples = Examples.FindAll(example => !example.InStage);
        Dictionary<WindowExample, int> buttons = [];
        Visit(examples, Language.English, wide: false, (example, window) => buttons[example] = ButtonsOf(window).Count());

        HashSet<(WindowExample, string)> pressed = [];
        int deeds = 0;
        Visit(buttons.SelectMany(entry => Enumerable.Repeat(entry.Key, entry.Value)), Language.English, wide: false, (example, window) =>
        {
            Play(0.5);
            if (ButtonsOf(window).FirstOrDefault(button => pressed.Add((example, $"{button}"))) is { } button)
            {
                PaymentManager.GetInstance().AddCoins(Coins, bPlaySound: false);
                List<string> done = Hammer(Scene.Touches.ReachOf(button).Point);
                deeds += done.Count;
                if (done.Count > 1)
                {
                    Note($"{example}", $"{button.Name} does {string.Join(", then ", done)}");
                }
            }
        });

        Assert.True(Report.Length == 0, string.Join('\n', Report));
        Assert.True(deeds > 0 || ShowsOnlySome);
    }

    private static bool IsDeed(LogEntry entry) => entry.Event is "grant" or "spend" or "paid" || entry.Event.StartsWith("Purchasing", StringComparison.Ordinal);

    private IEnumerable<Node> ButtonsOf(UIWindow window)
    {
        List<Node> reachable = [];
        Scene.Touches.CollectReachable(reachable);
        return reachable.Where(node => UIToolkits.FindWindow(node) == window.UIObject);
    }

    /// <returns>What each tick has booked, ordered or begun.</returns>
    private List<string> Hammer(Vector2 point)
    {
        List<string> deeds = [];
        TakeLog();
        foreach (double pause in Pauses)
        {
            Finger(InputKind.Press, point);
            Watch(PressSeconds, deeds);
            Finger(InputKind.Release, point);
            Watch(pause, deeds);
        }

        return deeds;
    }

    private void Watch(double seconds, List<string> deeds)
    {
        for (int left = Ticks.FromSeconds(seconds); left > 0; left--)
        {
            StageTry? before = StageTry.Current;
            Loop.Tick();
            string[] booked = [.. TakeLog().Where(IsDeed).Select(entry => entry.Summary)];
            if (booked.Length > 0)
            {
                deeds.Add(string.Join(" and ", booked));
            }

            if (StageTry.Current is { } now && now != before)
            {
                deeds.Add("a try begins");
            }
        }
    }
}
