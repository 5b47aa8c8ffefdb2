using Game.App;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Social;

namespace Game.Tests.AllWindows;

/// <summary>Windows that fill a tall screen, on one that is neither tall nor wide.</summary>
public sealed class ShapeTests : WindowTour
{
    /// <summary>The lower edge of the counters along the top.</summary>
    private const float Counters = -76;

    [Fact]
    public void TallWindowsStayWithinTheScreenAndClearOfTheirNeighbours()
    {
        See(nameof(UIBlockerSelector), 645, window => window.GetChildRect("RibbonLeft").X >= 0);
        See(nameof(UILeftOver), 645, window => window.GetChildRect("RibbonLeft").Y <= Counters);
        See($"{nameof(UISocialLoginConnect)} ({SocialLoginState.Success})", 889, window => window.GetChildRect("Ribbon").Y <= Counters);
        See(nameof(UIStageInfo), 620, window =>
        {
            ScreenRect board = window.GetChildRect("WindowBg");
            return board.Y - board.Height >= Windows.Get<UIRankBottom>().GetChildRect("Flap").Y;
        });

        Assert.True(Report.Length == 0, string.Join('\n', Report));
    }

    private void See(string name, int width, Func<UIWindow, bool> fits) =>
        Visit([Examples.First(example => $"{example}".StartsWith(name, StringComparison.Ordinal))], Language.English, wide: false, (example, window) =>
        {
            Scene.Services.Screen.Resize(width, 1000);
            Play(1);
            if (!fits(window))
            {
                Note($"{example}", $"has no room at {width}x1000");
            }
        });
}
