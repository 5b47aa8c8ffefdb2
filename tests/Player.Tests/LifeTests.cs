using Game.Config;
using Game.Shop;

namespace Player.Tests;

public sealed class LifeTests : IDisposable
{
    private readonly Life _life = new();

    public void Dispose() => _life.Dispose();

    [Fact]
    public void WhatWasWonLostAndBoughtIsThereOnTheNextDay()
    {
        _life.Come();
        _life.Play(wins: true);
        _life.Play(wins: true);
        _life.Play(wins: false);
        PaymentManager.GetInstance().BuyCoins(1);
        _life.Pass(ticks: 10);
        Assert.Equal((3, 100, HeartManager.StartHearts - 1), (LocalUser.Current.StageAvailableCount, LocalUser.Current.Coins, HeartManager.HeartCount));

        _life.Leave(TimeSpan.FromDays(1));
        DB.Close();
        _life.Come();

        LocalUser player = LocalUser.Current;
        Assert.Equal((3, 100, HeartManager.StartHearts), (player.StageAvailableCount, player.Coins, HeartManager.HeartCount));
        Assert.Equal((2, 1), (player.ContinuousLoginCount, PaymentManager.PurchaseCount));
        Assert.Empty(_life.Errors);
    }

    /// <summary>The store is paid, and the player leaves before it has answered.</summary>
    [Fact]
    public void AYearOfDaysKeepsEachWinAndPaysEachPackOnce()
    {
        const int Days = 365, Month = 30;
        int wins = 0;
        for (int day = 0; day < Days; day++)
        {
            _life.Come();
            wins += _life.Play(wins: day % 3 > 0).IsFirstWin ? 1 : 0;
            if (day % Month == 0)
            {
                PaymentManager.GetInstance().BuyCoins(1);
                _life.Pass(ticks: 2);
                Assert.Equal(day / Month, PaymentManager.PurchaseCount);
            }

            _life.Leave(TimeSpan.FromDays(1));
        }

        _life.Come();

        Assert.Equal((13, 13), (_life.Store.Sold, PaymentManager.PurchaseCount));
        Assert.Equal((wins, Days + 1), (LocalUser.Current.FinishedStageCount, LocalUser.Current.ContinuousLoginCount));
        Assert.Empty(_life.Errors);
    }
}
