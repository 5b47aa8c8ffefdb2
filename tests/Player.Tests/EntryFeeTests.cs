/*
 * Checks on a fresh Life that a ticket or the full price in coins pays for one run, and that a
 * refused payment takes nothing.
 */
using Game.Config;
using Game.Modes;
using Game.Shop;

namespace Player.Tests;

public sealed class EntryFeeTests : IDisposable
{
    private readonly Life _life = new();

    public void Dispose() => _life.Dispose();

    [Theory]
    [InlineData(1, 0, true, false)]
    [InlineData(0, 0, false, false)]
    [InlineData(0, 1, false, true)]
    public void A_run_costs_a_ticket_or_coins_and_nothing_comes_of_too_few(int tickets, int runsInCoins, bool byTicket, bool byCoins)
    {
        _life.Come();
        GameUserItemManager.Instance!.RefreshItem(PurchasedItem.Item_Challenge, tickets);
        Ledger.Grant(RewardValue.Coins(runsInCoins * EntryFee.Price), "Test");

        Assert.Equal(byTicket, EntryFee.PayTicket());
        // The tuple is evaluated from left to right, so PayCoins has run before the remaining
        // coins are read.
        Assert.Equal((0, byCoins, 0), (ChallengeManager.Tickets, EntryFee.PayCoins(), LocalUser.Current.Coins));
    }
}
