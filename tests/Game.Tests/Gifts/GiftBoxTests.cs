using Game.App;
using Game.Board;
using Game.Config;
using Game.Rewards;

namespace Game.Tests.Gifts;

public sealed class GiftBoxTests : GiftGame
{
    [Fact]
    public void EveryFourthOfTheFirstTwelveWinsFillsABoxThatPaysHalfOnce()
    {
        StartBefore(2);
        CustomConfig.GuideRewards[0] = CapsConfig.TranslateStrToRewards("gold:100,petpoint:3,item:5-1");
        var paidAt = new List<int>();
        for (int stage = 2; stage <= 14; stage++)
        {
            Book(stage, TGameFailReason.StepLimit);
            Book(stage - 1);
            Assert.False(GiftBox.HasNewStage || GiftBox.IsDue);

            Book(stage);
            Assert.Equal(stage <= 12, GiftBox.HasNewStage);
            GiftBox.HasNewStage = false;
            if (GiftBox.Claim())
            {
                paidAt.Add(stage);
            }
        }

        Assert.Equal([4, 8, 12], paidAt);
        Assert.Equal((50 + 20 + 30, 1, 0), Holdings);
    }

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
