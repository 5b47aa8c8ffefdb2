/*
 * Checks the windows in which items are bought, inspected or used and hearts are refilled. Each
 * test starts at the title with HUD and map made, gives itself coins, items or lost hearts, and
 * presses the window's own buttons. Where time matters, Pass moves the calendar while Play runs
 * the loop. The video tests use ReadyVideos, whose video ends inside the call that starts it.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Belongings;

public sealed class ItemWindowTests : BelongingsTest
{
    public ItemWindowTests() => MakeHudAndMap();

    private static UINoMoreHearts Hearts => Windows.Get<UINoMoreHearts>();

    [Fact]
    public void ABuyButtonSellsOnceHoweverFastItIsPressed()
    {
        CapsConfig.SetItemPrice(Hammer, 30);
        Give("gold:200");
        UIGetItem.PopUp(Hammer);
        // The handler is fetched once and called twice directly, so the second call arrives even
        // if the first has closed the window.
        Action press = Windows.Front!.GetChildComponent<Button>("Buy3Btn").OnClick!;

        press();
        press();

        // Three hammers cost 200 - 124 = 76 coins, less than 3 x 30, and the second press takes
        // nothing more.
        Assert.Equal((124, 3), (Coins, Items.GetItemCount(Hammer)));
    }

    [Fact]
    public void BesideThePopUpsTooFewCoinsLeadToAQuestion()
    {
        Windows.Open<UISetting>();
        // ShowItems opens the shop window beside the open settings, so PopUp must name the
        // settings again once the question or the shop is closed.
        Windows.Get<UIGetItem>().ShowItems(Hammer);
        Click(nameof(UIGetItem), "Buy1Btn");
        PlayUntil(nameof(UIMessageBox));
        Assert.False(Windows.IsVisible<UIGetItem>());
        Click(nameof(UIMessageBox), "LeftBtn");
        Assert.Equal((nameof(UISetting), 0), (PopUp, Items.GetItemCount(Hammer)));

        Windows.Get<UIGetItem>().ShowItems(Hammer);
        Play(0.5);
        PressEscape();
        Assert.Equal((nameof(UISetting), false), (PopUp, Windows.IsVisible<UIGetItem>()));
    }

    [Theory]
    [InlineData((2 * 24 * 60) + 30.5, "2d 0h 30min left")]
    [InlineData(125.5, "2h 5min left")]
    [InlineData(7.5, "7min left")]
    [InlineData(0.6, "1min left")]
    public void TheBagSaysHowLongAnItemLasts(double minutes, string text)
    {
        Give("item:5-1-100");
        // The hammer lasts 100 hours, which is 6000 minutes, so this leaves exactly the given
        // minutes. Of 7.5 minutes the bag shows 7, but 0.6 is shown as 1 and not as 0.
        Pass(6000 - minutes);
        UIBaggage bag = Windows.Open<UIBaggage>();
        Click(nameof(UIBaggage), "Item0/ItemBtn");
        Assert.Equal(text, bag.GetChildComponent<Label>("TimeCount").Text);

        Pass(minutes);
        // The open bag must clear the expired item by itself within 61 seconds of play.
        Play(61);
        Assert.Equal((true, false), (bag.GetChild("Empty").Active, bag.GetChild("IntroBoard").Active));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 5)]
    public void WhoIsStuckIsOfferedAVideoInPlaceOfTheStore(bool steered, int hearts)
    {
        typeof(GameEnviroment).GetProperty(nameof(GameEnviroment.OpenAdNetworkCloud))!.SetValue(GameEnviroment.Instance, steered);
        GlobalVars.Ads = ReadyVideos.Create();
        // One of the five hearts is left, so the video is not yet offered; losing it below swaps
        // the advertisement board for the video button.
        LoseHearts(4);
        UINoMoreHearts.PopUp();
        Assert.Equal((false, true), (Hearts.GetChild("WatchVideoBtn").ActiveInTree, Hearts.GetChild("AdBoard").Active));

        LoseHearts(1);
        PlayUntil(nameof(UINoMoreHearts));
        Assert.Equal((true, false), (Hearts.GetChild("WatchVideoBtn").ActiveInTree, Hearts.GetChild("AdBoard").Active));
        Click(nameof(UINoMoreHearts), "WatchVideoBtn");
        PlayUntil(nameof(UIADVideoTip));
        Click(nameof(UIADVideoTip), "ButtonSure");
        PlayUntil(nameof(UIMessageBox));
        // Without the setting the video pays one heart; with it the hearts are full and a
        // free-heart period runs.
        Assert.Equal((hearts, steered), (HeartManager.HeartCount, HeartManager.IsFreeHeart()));
    }

    [Fact]
    public void TheHeartOfTheSmallVideoWindowIsKeptWithoutCollectingIt()
    {
        GlobalVars.Ads = ReadyVideos.Create();
        LoseHearts(5);
        Windows.Open<UIWatchVideo>();
        Click(nameof(UIWatchVideo), "WatchVideoBtn");
        Assert.Equal(1, HeartManager.HeartCount);
        // The heart was already booked when the video ended, so this second click on the same
        // button just closes the window.
        Click(nameof(UIWatchVideo), "WatchVideoBtn");
        Assert.Equal((null, 1), (PopUp, HeartManager.HeartCount));
    }

    [Fact]
    public void AShortageCountsOnceAndAHeartButtonThatBuysIsAlwaysEnabled()
    {
        Give("item:10-2");
        LoseHearts(5);
        UINoMoreHearts.PopUp();
        // Covering and uncovering the window shows it again, which must not count the same
        // shortage twice.
        Windows.OpenOver<UISetting>().Close();
        Assert.Equal(1, LocalUser.Current.GameStatistics!.NoHeartWithItemCount);

        Click(nameof(UINoMoreHearts), "Heart5Btn");
        Play(0.1);
        Button pack = Hearts.GetChildComponent<Button>("Heart5Btn");
        Assert.Equal((5, false, true), (HeartManager.HeartCount, pack.Enabled, Hearts.GetChild("PlayGameBtn").Active));

        // With packs in stock and full hearts the button was disabled. Without stock it sells
        // packs, so it has to be enabled and fully opaque even though the hearts are still full.
        Items.RefreshItem(PurchasedItem.Item_Hearts, 0);
        Windows.OpenOver<UISetting>().Close();
        Assert.Equal((true, 1), (pack.Enabled, pack.Node.Get<Sprite>()!.Alpha));
    }

    [Fact]
    public void TheCountdownNeitherJittersNorAllocates()
    {
        LoseHearts(5);
        UINoMoreHearts.PopUp();
        // 65 seconds off a 30-minute wait leave 28:55.
        Pass(65 / 60.0);
        Label countdown = Hearts.GetChildComponent<Label>("CountLabel");
        Assert.Equal("00:28:55", countdown.Text);
        // The first seconds are played before measuring, so that one-time work is not counted as
        // jitter or garbage.
        Play(3);

        float width = countdown.Width;
        for (int second = 0; second < 10; second++)
        {
            Play(1);
            Assert.Equal(width, countdown.Width, 0.01);
        }

        Assert.Equal(0, Garbage.Of(() => Play(3)));
    }
}
