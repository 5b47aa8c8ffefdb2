/*
 * Follows the gift box of a won stage from its booking to the claim, with and without a video.
 * Each test books stage 4, opens the window, clicks the box, and then chooses BtnDouble or BtOK.
 * The pauses of 1.5 seconds let the window and the box move before the next click. Holdings lists
 * coins, pet points and hammers, which start at zero.
 */
using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.Rewards;

namespace Game.Tests.Gifts;

public sealed class GiftBoxTests : GiftGame
{
    [Fact]
    public void TheBoxOfAWinOutlastsAKillAndASkippedVideo()
    {
        StartBefore(4);
        Book(4);
        // The restart comes before the window is opened, so the box must have been saved with the
        // win.
        KillAndStart();
        UIGiftGuide window = Windows.Get<UIGiftGuide>();
        window.ShowWindow();
        window.GetChild("BtnDouble").Active = true;
        Play(1.5);
        Click("UIGiftGuide", "BackroundBox");
        Play(1.5);

        Click("UIGiftGuide", "BtnDouble");
        PlayUntil("UIVideo");
        PressEscape();
        PlayUntil(() => !WindowManager.IsVisible("UIVideo"));
        // A skipped video gives nothing and uses nothing up: the box stays due, and the same
        // button can be clicked again.
        Assert.Equal(((0, 0, 0), true), (Holdings, GiftBox.IsDue));

        Click("UIGiftGuide", "BtnDouble");
        PlayUntil(() => !GiftBox.IsDue);
        // Once the video has run, the box pays 10 coins and a hammer, and the next box is set for
        // stage 8.
        Assert.Equal(((10, 0, 1), 8), (Holdings, GiftBox.Stage));
    }

    [Fact]
    public void WordsAndButtonsOfTheSecondGiftComeWhileTheBoxIsShut()
    {
        StartBefore(4);
        Book(4);
        UIGiftGuide window = Windows.Get<UIGiftGuide>();
        window.ShowWindow();
        Play(1.5);
        Click("UIGiftGuide", "BackroundBox");
        Play(1.5);
        Click("UIGiftGuide", "BtOK");
        // Stops at the first sign of the second gift, whichever of the three it is. The box must
        // be shut at that very moment: its parts scaled to a tenth at most, and the confetti all
        // but invisible.
        PlayUntil(() => window.GetChildComponent<Label>("Title").Key == "GiftBoxAgain" || window.GetChild("BtVideo").Active || window.GetChild("BtClose").Active);

        Assert.All(["Header", "Below", "Light"], part => Assert.InRange(window.GetChild($"ItemAnimBoard/{part}").Scale.X, 0, 0.1f));
        Assert.Equal(0, window.GetChildComponent<ParticleEffect>("Burst/Confetti").Alpha, 0.1f);
        PlayUntil(() => Scene.Touches.ReachOf(window.GetChild("BtVideo")).Possible);
    }

    [Fact]
    public void WithoutAVideoTheWindowGoesAfterTheClaim()
    {
        StartBefore(4);
        Book(4);
        // With no ads there is no second gift to offer, so after BtOK the window must close by
        // itself.
        GlobalVars.Ads = null;
        Windows.Get<UIGiftGuide>().ShowWindow();
        Play(1.5);
        Click("UIGiftGuide", "BackroundBox");
        Play(1.5);
        Click("UIGiftGuide", "BtOK");
        Play(2);

        Assert.Equal(((10, 0, 1), false), (Holdings, Windows.IsVisible<UIGiftGuide>()));
    }
}
