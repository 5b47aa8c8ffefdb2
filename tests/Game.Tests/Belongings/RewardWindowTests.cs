/*
 * Follows rewards from the moment they are booked to the moment their pictures reach the counters.
 * Reward books a bundle first and then shows it in UINewItem, so the window presents goods that
 * the player already owns. OK sends the pictures flying and closing calls back, and the tests
 * interrupt this path at different points to see that nothing is lost, paid twice or left behind.
 * The last tests cover the unlock board, which pays separately, and the queue of windows waiting
 * for the map.
 */
using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Belongings;

public sealed class RewardWindowTests : BelongingsTest
{
    private readonly TamsyHudManager _hud;
    /// <summary>
    /// Counts calls of the callback given to UINewItem.Show; each shown reward must add exactly
    /// one.
    /// </summary>
    private int _calledBack;

    public RewardWindowTests()
    {
        _hud = new TamsyHudManager();
        // The queue is static, so windows left in it by another test would otherwise come out
        // first.
        MapPopManager.ClearMapPopWindow();
    }

    /// <summary>
    /// This is evaluated anew at each read. A slot reads as picture, amount and time, and Trim
    /// drops the blank that remains when no time is shown.
    /// </summary>
    private static IEnumerable<string> Slots => Windows.Get<UINewItem>().GetChild("Items").Children
        .Where(slot => slot.Active)
        .Select(slot => slot.Get<GoodsSlot>()!)
        .Select(slot => $"{slot.Icon!.Picture} {slot.Amount!.Text} {(slot.Time!.Node.Active ? slot.Time.Text : "")}".Trim());

    [Fact]
    public void GrantsShareSlotsByKindAndOnlyTheCounterWaitsForThem()
    {
        // Equal kinds are added up: 50 + 30 gold gives 80 and 1 + 2 hammers give 3. Two free-heart
        // periods of 12 hours become one slot of 24h, and the stars get no slot.
        Reward("gold:50,item:5-1,star:2,petpoint:4,gold:30,item:29-2-12,item:5-2,item:1-1-45");
        Assert.Equal(["BoxGold x80", "ItemInGame_Hammer x3", "BoxPetPoint x4", "Item_InfiniteHeart_3 x1 24h", "ItemPreGame_AddEatColor x1 45 min"], Slots);
        Play(10);
        // The coins are owned at once, while the counter holds back until the flying gold arrives.
        Assert.Equal((80, 0), (Coins, _hud.Shown(HudFlyEffect.Gold)));

        Click(nameof(UINewItem), "OKBtn");
        Assert.Equal(0, _hud.Shown(HudFlyEffect.Gold));
        PlayUntil(() => PopUp is null);
        // The window is gone before the last pictures have landed, so the counters are checked
        // after a second wait.
        Assert.True(_hud.IsCatching);
        PlayUntil(() => !_hud.IsCatching);

        Assert.Equal(["Gold 80", "PetPoint 4", "ItemInGame_Hammer 3"], _hud.Flights.Take(3));
        Assert.Equal((null, 1, 80, 80), (PopUp, _calledBack, Coins, _hud.Shown(HudFlyEffect.Gold)));
    }

    [Fact]
    public void WhatFliesOffLeavesItsPlaceEmptyUntilTheNextGoodsCome()
    {
        Reward("item:5-1");
        Node icon = Windows.Get<UINewItem>().GetChild("Items").Children[0].Get<GoodsSlot>()!.Icon!.Node;
        Play(2);
        // The size is taken after the box has settled, to compare it with the same slot when it is
        // filled again.
        Vector3 size = icon.WorldScale;
        Click(nameof(UINewItem), "OKBtn");
        Play(0.2);
        // The slot's own icon is scaled to zero while its copy flies, so the goods are not seen in
        // two places.
        Assert.Equal(Vector3.Zero, icon.WorldScale);

        PlayUntil(() => PopUp is null);
        Reward("item:5-1");
        Play(2);
        Assert.Equal(size, icon.WorldScale);
    }

    [Fact]
    public void FreeHeartsShrinkBeforeTheySetOutSoThatNoneIsSeenTwice()
    {
        Reward("item:29-1-30");
        Play(2);
        Node icon = Windows.Get<UINewItem>().GetChild("Items").Children[0].Get<GoodsSlot>()!.Icon!.Node;
        float width = icon.Get<Sprite>()!.Width * icon.WorldScale.X;
        Click(nameof(UINewItem), "OKBtn");
        Play(0.04);
        // Right after the start just one flying picture may be visible, at 80 to 100 percent of
        // the slot's width, so it takes over from the icon without a visible jump.
        Sprite heart = Assert.Single(FlyEffectManager.Singleton.overlayWindow.AllBelow<FlyObj>(), static picture => picture.Running && picture.Sprite.Running).Sprite;
        Assert.InRange(heart.Width * heart.Node.WorldScale.X, 0.8f * width, width);
    }

    [Fact]
    public void AnOpenBoxShutsBeforeItOpensAgain()
    {
        Reward("item:5-1");
        Play(2);
        Node lid = Windows.Get<UINewItem>().GetChild("Lid");
        float open = lid.Position.X;
        Windows.Get<UINewItem>().GetChildComponent<RewardCeremony>("Ceremony").Begin();
        Play(0.04);
        // Shortly after the restart the lid is still 50 to 99 percent open, which shows that it
        // slides shut and does not jump.
        Assert.InRange(lid.Position.X / open, 0.5f, 0.99f);

        Play(0.3);
        Assert.Equal(0, lid.Position.X);
    }

    [Fact]
    public void ATapAfterOkEndsItWithoutWaitingForTheBag()
    {
        Reward("item:5-3");
        Click(nameof(UINewItem), "OKBtn");
        // A tap away from the button skips the flight: the window closes and calls back in the
        // same moment. Playing on for 6 seconds shows that the skipped flight does not call back
        // again.
        Finger(InputKind.Press, new(400, 300));
        Finger(InputKind.Release, new(400, 300));
        Assert.Equal((null, 1), (PopUp, _calledBack));
        Play(6);
        Assert.Equal(1, _calledBack);
    }

    [Fact]
    public void ClosedWithoutOkItHasCostNothingAndLeavesNothingBehind()
    {
        Reward("gold:50,petpoint:4");
        PressEscape();
        Assert.Equal((null, 1), (PopUp, _calledBack));
        // Closing without OK skips the flight, so the counters must take on the owned amounts
        // immediately.
        Assert.Equal((50, 50, 4, 4), (Coins, _hud.Shown(HudFlyEffect.Gold), LocalUser.Current.PetPoint, _hud.Shown(HudFlyEffect.PetPoint)));

        Reward("item:5-1");
        Assert.Equal(["ItemInGame_Hammer x1"], Slots);
    }

    [Fact]
    public void AMessageOverItTakesNothingAway()
    {
        Reward("gold:50");
        Windows.OpenOver<UISetting>().Close();
        Assert.Equal(["BoxGold x50"], Slots);
        Assert.Equal(0, _calledBack);

        Click(nameof(UINewItem), "OKBtn");
        // The other window covers the reward while its pictures fly. The reward still finishes and
        // calls back beneath it, and must not reappear when the cover is closed.
        Windows.OpenOver<UISetting>();
        Play(2);
        Assert.Equal((nameof(UISetting), 1), (PopUp, _calledBack));
        PressEscape();
        Assert.Null(PopUp);
    }

    [Fact]
    public void ANinthKindIsPaidUnseen()
    {
        Reward(string.Join(',', Enumerable.Range(0, 9).Select(item => $"item:{item}-1")));
        // The bundle has nine kinds, items 0 to 8, but eight slots. The ninth is booked all the
        // same and named in a warning.
        Assert.Equal(8, Slots.Count());
        Assert.Equal(1, Items.GetItemCount((PurchasedItem)8));
        Assert.Contains(Logged(LogLevel.Warning), line => line.Contains("item:8-1"));
    }

    [Theory]
    [InlineData("item:5-3,gold:9", true, 3, 0)]
    [InlineData("item:5-3", false, 3, 0)]
    [InlineData("gold:40,item:5-1", false, 0, 40)]
    public void ABoardPaysItsFirstEntryByKindBeforeItsWindowShows(string bundle, bool pressesOk, int hammers, int coins)
    {
        // Pay books just the first entry: "item:5-3,gold:9" gives three hammers and no gold,
        // "gold:40,item:5-1" gives 40 coins and no hammer. Neither OK nor Escape may change these
        // amounts later.
        Assert.True(RewardBoard.Pay(Bundle(bundle)));
        UIUnlockItem window = Windows.Get<UIUnlockItem>();
        window.SetRewards(Bundle(bundle));
        Assert.Equal((hammers, coins), (Items.GetItemCount(Hammer), Coins));

        Windows.Open(window, over: false);
        Assert.Equal(hammers > 0 ? "UnlockItem5" : "UnlockReward", Windows.Front!.GetChildComponent<Label>("MessageLabel").Key);
        if (pressesOk)
        {
            Click(nameof(UIUnlockItem), "OKBtn");
            PlayUntil(() => PopUp is null);
        }
        else
        {
            PressEscape();
        }

        Assert.Null(PopUp);
        Assert.Equal((hammers, coins, 0), (Items.GetItemCount(Hammer), Coins, Items.GetItemCount(PurchasedItem.ItemPreGame_PlusStep)));
    }

    [Fact]
    public void WindowsWaitForTheMapByTheirSlots()
    {
        UIWindow[] windows = [Windows.Get<UIBaggage>(), Windows.Get<UINewItem>(), Windows.Get<UIHeartFull>(), Windows.Get<UISetting>()];

        const int LastButOne = MapPopManager.SlotCount - 2;
        // The first two windows share the last slot but one; the third is refused there. The fifth
        // call offers the first window again at slot 0 and is refused too.
        bool[] queued = [.. windows.Zip([LastButOne, LastButOne, LastButOne, 3], MapPopManager.SetPopWindowInMap), MapPopManager.SetPopWindowInMap(windows[0], 0)];

        Assert.Equal([true, true, false, true, false], queued);
        // The lower slot comes out first, then the two that share a slot in the order they were
        // queued, and null once the queue is empty.
        Assert.Equal([windows[3], windows[0], windows[1], null], windows.Select(_ => MapPopManager.GetMapPopWindow()).ToArray());
    }

    private void Reward(string bundle)
    {
        // Booking comes first because the window just displays the bundle; the extra 1.2 seconds
        // let it unfold before a test presses anything.
        Give(bundle);
        UINewItem.Show(Bundle(bundle), () => _calledBack++);
        PlayUntil(nameof(UINewItem));
        Play(1.2);
    }
}
