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
        Assert.Equal(((0, 0, 0), true), (Holdings, GiftBox.IsDue));

        Click("UIGiftGuide", "BtnDouble");
        PlayUntil(() => !GiftBox.IsDue);
        Assert.Equal(((10, 0, 1), 8), (Holdings, GiftBox.Stage));
    }

    [Fact]
    public void WithoutAVideoTheWindowGoesAfterTheClaim()
    {
        StartBefore(4);
        Book(4);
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
