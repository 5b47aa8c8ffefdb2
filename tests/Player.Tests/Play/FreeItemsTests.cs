using Game.Play;
using Game.Shop;

namespace Player.Tests.Play;

public sealed class FreeItemsTests : PlayerTest
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    [Fact]
    public void WhatTheBoardGaveIsUsedBeforeWhatIsOwnedAndGoesWithTheTry()
    {
        StartBefore(newest: 20);
        GameUserItemManager.Instance.RefreshItem(Hammer, 2);
        var free = new FreeItems();
        free.Spend(Hammer);
        Assert.Equal((1, false), (Hammers, free.IsFreeItemUsed));

        free.ItemWon(default, (int)Hammer);
        free.ItemWon(default, (int)Hammer);
        free.Spend(Hammer);
        Assert.Equal((2, 2, true), (free.GetFreeItemCount, Hammers, free.IsFreeItemUsed));
        FreeItems.Clear();
        Assert.Equal(1, Hammers);
    }
}
