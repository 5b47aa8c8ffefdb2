using Foundation;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Player.Tests.Belongings;

public sealed class ItemTests : BelongingsTest
{
    [Fact]
    public void AUseTakesWhatWouldBeLostSoonest()
    {
        Give("item:5-5,item:5-1-48,item:5-1-24");
        Items.AddTemporaryPetItem(Hammer, 1);
        Items.AddTemporaryFreeBoxItem(Hammer, 1);
        Assert.Equal(7, Items.GetItemCount(Hammer));
        Assert.False(Items.UseItem(Hammer, 2));
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        Assert.Equal(9, Items.GetItemCount(Hammer));

        var taken = new List<string>();
        for (int i = 0; i < 5; i++)
        {
            taken.Add($"{Items.GetItem(Hammer)!.Type} {Items.GetItem(Hammer)!.LeftTime.TotalHours:F0}");
            Assert.True(Items.UseItem(Hammer, 1));
        }

        Assert.Equal(["FreeBox 0", "PetItem 0", "Time 24", "Time 48", "Normal 0"], taken);
        Assert.Equal(3, LocalUser.Current.GameStatistics!.UsedItems[(int)Hammer]);
        Assert.False(DB.HasKey("TimerItems"));
        Assert.False(Items.UseItem(PurchasedItem.None, 1));
    }

    [Fact]
    public void WhatRanOutWhileTheGameWasClosedCountsUntilTheScan()
    {
        Give("item:5-2-1,item:5-1-3");
        Restart(minutes: 61);
        int countWhenTold = 0;
        Items.OnItemTimeOut += _ => countWhenTold = Items.GetItemCount(Hammer);
        Assert.Equal(3, Items.GetItemCount(Hammer));
        Assert.Single(Items.GetBagItems());

        Play(ticks: 61 * 50);

        Assert.Equal((3, 1), (countWhenTold, Items.GetItemCount(Hammer)));
        Assert.DoesNotContain("$", DB.GetString("TimerItems"));
    }

    [Fact]
    public void TheBagHasTimedItemsFirstAndLeavesOutWhatHasNoPlace()
    {
        Give("item:8-1,item:0-1,item:5-1,item:24-1,item:4-1-2,item:5-2-9,item:5-3-4,item:8-1-1");

        Assert.Equal(["5 3", "5 2", "4 1", "5 1", "0 1", "8 1"], Items.GetBagItems().Select(entry => $"{(int)entry.Item} {entry.Count}"));
    }

    [Fact]
    public void BrokenEntriesOfTheSaveAreDroppedAlone()
    {
        Restart(meanwhile: () =>
        {
            DB.SetString("FreeItems", "4|-2|" + string.Join('|', Enumerable.Repeat(1, 33)));
            DB.SetString("TimerItems", "5|x|2099-01-01T00:00:00$5|2|2099-01-01T00:00:00$77|1|2099-01-01T00:00:00$5|4|soon$5");
            DB.SetInt("Key_Item_Limit_TimeItemPreGame_AddEatColor", 60);
            DB.SetString("Key_Limit_Start_TimeItemPreGame_AddEatColor", "lately");
            DB.SetString("FreeHeartEndTime", "never");
        });

        Assert.Equal([4, 0, .. Enumerable.Repeat(1, 28)], DB.GetIntArray("FreeItems"));
        Assert.Equal(3, Items.GetItemCount(Hammer));
        Assert.False(ItemTimeLimitManager.Instance.IsItemLimitActive(ColourBomb) || HeartManager.IsFreeHeart());
        Assert.Equal(7, Logged(LogLevel.Warning).Count(line => line.Contains("can't be read") || line.Contains("out of range")));
    }

    [Fact]
    public void ATimeLimitIsExtendedByWhatIsLeftOfIt()
    {
        ItemTimeLimitManager limits = ItemTimeLimitManager.Instance;
        limits.SetItemTimeLimit(ColourBomb, 60);
        Pass(25.5);
        limits.SetItemTimeLimit(ColourBomb, 30);
        Pass(64.9);
        Assert.True(limits.IsItemLimitActive(ColourBomb));
        Pass(0.2);
        Assert.False(limits.IsItemLimitActive(ColourBomb));
        Assert.False(DB.HasKey($"Key_Limit_Start_Time{ColourBomb}") || DB.HasKey($"Key_Item_Limit_Time{ColourBomb}"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AClockSetBackProlongsNothing(bool whileClosed)
    {
        Give("item:5-1-2,item:1-1-120,item:29-1-2");
        Pass(60);
        if (whileClosed)
        {
            Restart(minutes: -5000);
        }
        else
        {
            Pass(-5000);
        }

        Pass(30);

        TimeSpan[] left = [Items.GetTimeItem(Hammer)!.LeftTime, ItemTimeLimitManager.Instance.GetLeftTime(ColourBomb), HeartManager.FreeHeartLeft];
        Assert.All(left, span => Assert.Equal(30, span.TotalMinutes, 0.2));
    }
}
