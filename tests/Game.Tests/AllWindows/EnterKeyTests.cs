using Engine.Device;
using Foundation;
using Game.Config;
using Game.Shop;

namespace Game.Tests.AllWindows;

public sealed class EnterKeyTests : WindowTour
{
    private const int Coins = 10_000;

    [Fact]
    public void InNoWindowDoesEnterSpendCoinsOrMoney()
    {
        int pressed = 0;
        Visit(Examples, Language.English, wide: false, (example, window) =>
        {
            Play(0.5);
            PaymentManager.GetInstance().AddCoins(Coins, bPlaySound: false);
            TakeLog();
            int coins = LocalUser.Current.Coins;
            Send(InputKind.KeyDown);
            Play(0.06);
            Send(InputKind.KeyUp);
            Play(1);
            List<LogEntry> log = TakeLog();
            string[] paid = [.. log.Where(IsPayment).Select(entry => entry.Summary)];
            if (paid.Length > 0 || LocalUser.Current.Coins < coins)
            {
                Note($"{example}", $"{coins - LocalUser.Current.Coins} coins; {string.Join(" and ", paid)}");
            }

            pressed += window.Visible ? 0 : 1;
        });

        Assert.True(Report.Length == 0, string.Join('\n', Report));
        Assert.True(pressed > 30 || ShowsOnlySome, $"Only {pressed} windows answer.");
    }

    private static bool IsPayment(LogEntry entry) => entry.Event is "spend" or "paid" || entry.Event.StartsWith("Purchasing", StringComparison.Ordinal);

    private void Send(InputKind kind) => Hand.Add(new InputEvent(kind) { Key = Key.Enter });
}
