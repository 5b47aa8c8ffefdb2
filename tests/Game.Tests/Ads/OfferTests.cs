/*
 * Checks the window that offers a video for a reward, the coin offer in the store and the short
 * break before an advertisement. Offer opens the window with callbacks that write into _done, and
 * the tests press buttons or open other windows and then compare that list. Time passes through
 * Play, so a window that is closing can still be pressed or followed by a new one before it is
 * gone.
 */
using Engine.Ui;
using Game.App;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Ads;

public sealed class OfferTests : HeadlessGame
{
    private readonly List<string> _done = [];

    [Theory]
    [InlineData("ButtonSure", "watch")]
    [InlineData("ButtonCancel", "cancel")]
    [InlineData("ButtonClose", "cancel")]
    public void OnlyTheFirstPressCountsAndWhatWasCoveredComesBack(string button, string done)
    {
        StartAtTitle();
        Windows.Open<UISetting>();
        Offer("watch", isSub: true);
        PlayUntil(nameof(UIADVideoTip));
        // The window is already going after the first press. The second press and those on the
        // other buttons must add nothing to the list.
        foreach (string pressed in (string[])[button, button, "ButtonSure", "ButtonCancel"])
        {
            Press<UIADVideoTip>(pressed);
        }

        Assert.Equal(nameof(UISetting), PopUp);
        Play(1);
        Assert.Equal([done], _done);
    }

    [Fact]
    public void AnOfferThatIsPushedAsidePlaysItsVideoButOneThatIsCoveredWaits()
    {
        StartAtTitle();
        Offer("watch");
        // OpenOver covers the offer, which must wait and come back unanswered when the front
        // window closes.
        Windows.OpenOver<UISetting>();
        Play(1);
        Windows.CloseFront();
        PlayUntil(nameof(UIADVideoTip));
        Assert.Empty(_done);

        // Open puts the offer aside for good, and that counts as consent to watch.
        Windows.Open<UISetting>();
        Play(1);
        Assert.Equal(["watch"], _done);
    }

    [Fact]
    public void ANewOfferIsNotTakenByTheGoingOfTheOld()
    {
        StartAtTitle();
        Offer("first");
        PlayUntil(nameof(UIADVideoTip));
        Press<UIADVideoTip>("ButtonCancel");
        // The second offer comes while the first still closes. Its own cancel writes the same
        // word, so a late closing that hit it would show as a second "cancel".
        Offer("second");
        Play(1);
        Assert.Equal(["cancel"], _done);
        Press<UIADVideoTip>("ButtonSure");
        Assert.Equal(["cancel", "second"], _done);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheCoinOfferEndsTheStoreAndLeavesWhatLiesUnderIt(bool watched)
    {
        StartAtTitle();
        Windows.Open<UISetting>();
        // The store lies over the settings. Whether the video is watched or the offer closed, the
        // store has to go and the settings must stay.
        UIStore.PopUp(UIStore.StoreTab.COIN, popsub: true);
        if (watched)
        {
            TakeCoinOffer(AdAnswer.Done);
            PlayUntil(nameof(UINewItem));
            Windows.CloseFront();
        }
        else
        {
            Windows.OpenOver<UIAdsGetCoins>();
            Click(nameof(UIAdsGetCoins), "CloseBtn");
        }

        Play(1);
        Assert.Equal(nameof(UISetting), PopUp);
    }

    [Fact]
    public void ABreakLastsASecond()
    {
        StartAtTitle();
        Windows.Get<UIAdsBreak>().ShowAdsBreak(() => _done.Add("go"));
        Play(0.9);
        // The callback must wait for the end of the second: nothing at 0.9, done and hidden by
        // 1.4.
        Assert.Equal((0, true), (_done.Count, Windows.IsVisible<UIAdsBreak>()));
        Play(0.5);
        Assert.Equal((1, false), (_done.Count, Windows.IsVisible<UIAdsBreak>()));
    }

    /// <summary>
    /// Calls the handler directly and not by a touch, so it also reaches a button that could no
    /// longer be tapped. A button without a handler throws.
    /// </summary>
    private static void Press<T>(string button)
        where T : UIWindow, new() => Windows.Get<T>().GetChildComponent<Button>(button).OnClick!();

    private static void TakeCoinOffer(AdAnswer answer)
    {
        // The answer must be ordered before the last press, which asks for the video.
        NextAnswer<AdAnswer>.Order(answer);
        Windows.OpenOver<UIAdsGetCoins>();
        Press<UIAdsGetCoins>("VideoBtn");
        Press<UIADVideoTip>("ButtonSure");
    }

    /// <summary>
    /// Watching writes the offer's name, while cancelling writes the same word for every offer.
    /// </summary>
    private void Offer(string name, bool isSub = false) => UIADVideoTip.ShowADTip(() => _done.Add(name), "", "", "", isSub, () => _done.Add("cancel"));
}
