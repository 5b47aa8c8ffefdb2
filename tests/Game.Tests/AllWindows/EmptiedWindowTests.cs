using Engine.Device;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Shop;

namespace Game.Tests.AllWindows;

/// <summary>Who has taken a reward isn't kept at an empty box until the bag has put it away.</summary>
public sealed class EmptiedWindowTests : WindowTour
{
    /// <summary>Goods leave within a second.</summary>
    private const double Patience = 1.5;

    [Fact]
    public void AWindowGoesOrGoesOnWhenItsGoodsHaveLeft()
    {
        int emptied = 0;
        Visit(Examples, Language.English, wide: true, (example, window) =>
        {
            if (window.UIObject.AllBelow<GoodsSlot>().Count == 0)
            {
                return;
            }

            Play(1);
            PressKey(Key.Enter);
            Play(0.04);

            // Made-up friends have no address.
            TakeLog();
            if (Only<HudManager>.Instance is not { IsLeaving: true })
            {
                return;
            }

            emptied++;
            Play(Patience);
            if (window.uiWindowState == UIWindowStateEnum.Show && !window.UIObject.AllBelow<Button>().Exists(static button => button is { Running: true, Grey: false }))
            {
                Note($"{example}", "stands empty");
            }
        });

        Assert.True(Report.Length == 0, string.Join('\n', Report));
        Assert.True(emptied > 10 || ShowsOnlySome, $"Only {emptied} windows pay.");
    }
}
