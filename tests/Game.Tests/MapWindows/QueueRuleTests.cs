/*
 * Tests the queue of windows that pop up on the map: what enters it, in which order, and how long
 * an offer waits before it comes again. The constructor runs before each test, reaches the map at
 * stage 31 and leaves a window open and the queue empty. The tests then set what is due in DB and
 * LocalUser, call the Pop methods of MapPopManager and compare the names in Queued.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;
using Game.Tests.GiftOffers;

namespace Game.Tests.MapWindows;

public sealed class QueueRuleTests : GameOnTheMap
{
    private const GiftBagManager.PopPos Login = GiftBagManager.PopPos.Login;

    public QueueRuleTests()
    {
        StartOnMap(31, flags: "OpenGift,1");

        // Under a window the map leaves the queue alone.
        Windows.Open<UISetting>();

        // The login has offered the wheel.
        PlayUntilLogin();
        MapPopManager.ClearMapPopWindow();
    }

    [Fact]
    public void WhatIsDueWaitsByItsRankAndOnlyOnce()
    {
        CloudStore.Instance!.LocalNotice.Add(new NoticeItem());
        DB.SetString("NewVersion", $"{GameEnviroment.Instance.clientVersionNumber + 1}");
        DB.SetInt("ForceUpdate", 1);
        AskAll();
        Assert.Equal(["UINewVersion", "UIServerNotice", "UIActivityDraw"], Queued);
        MapPopManager.ClearMapPopWindow();

        // These two settings make the challenge and the daily reward due, which the first round
        // left out.
        DB.SetInt("ChallengeNoticeRepeats", 1);
        LocalUser.Current.DailyGetRewardDay = 0;
        AskAll();
        // Asking again must neither queue a window twice nor hand out another ticket for the
        // wheel.
        AskAll();
        Assert.Equal(["UINewVersion", "UIServerNotice", "UIDailyRewards", "UIActivityDraw", "UIChallengeNotice"], Queued);
        Assert.Equal((1, 1), (Tickets, DB.GetInt("LuckyDrawItemFreeCount")));

        // Closing the settings window lets the map go on: it opens the first of the five and four
        // remain.
        Windows.CloseFront();
        Play(0.2);
        Assert.Equal(("UINewVersion", 4), (PopUp, MapPopManager.GetPopWindowCount()));

        // Asks for the challenge first and the new version last, so the expected order can't come
        // from the order of the calls.
        static void AskAll()
        {
            MapPopManager.PopStartChallenge();
            MapPopManager.PopDailyReward();
            MapPopManager.PopLuckyDraw();
            MapPopManager.PopNewNotice();
            MapPopManager.PopNewVersion();
        }
    }

    [Fact]
    public void OffersThatComeAgainKeepTheirDistance()
    {
        DB.SetInt("ChallengeNoticeRepeats", 1);
        OpenGifts();
        LocalUser.Current.DailyGetRewardDay = GlobalVars.ServerTime.ToDayNumber();
        Dictionary<string, List<int>> minutes = new() { ["UIChallengeNotice"] = [], ["UIDailyRewards"] = [], ["UIGift"] = [] };

        for (int minute = 0; minute <= 15; minute++)
        {
            MapPopManager.PopStartChallengeFromNormalGame();
            Assert.False(MapPopManager.PopDailyReward());
            MapPopManager.PopGiftBag(Login);
            // A window without a list in the dictionary throws here, so an unexpected offer fails
            // the test too.
            Array.ForEach(Queued, window => minutes[window].Add(minute));
            MapPopManager.ClearMapPopWindow();
            for (int tick = 0; tick <= 3000; tick++)
            {
                GameClock.Current.Advance();
            }
        }

        // The challenge keeps eight minutes, so its third showing would fall on minute 16, after
        // the loop has ended.
        Assert.Equal([0, 8], minutes["UIChallengeNotice"]);
        Assert.Equal([5, 15], minutes["UIDailyRewards"]);
        Assert.Equal([0, 5, 10, 15], minutes["UIGift"]);
    }

    [Fact]
    public void NothingIsOfferedBeforeTheHeadHasWalked()
    {
        DB.SetInt("ChallengeNoticeRepeats", 1);
        OpenGifts();
        LocalUser.Current.NeedMoveHeadToNextStage = 1;

        MapPopManager.PopGiftBag(Login);
        MapPopManager.PopLuckyDraw();
        MapPopManager.PopStartChallengeFromNormalGame();

        Assert.Empty(Queued);
    }

    [Fact]
    public void AGiftThatAFullQueueRefusesDoesNotEndAllOffers()
    {
        OpenGifts();
        GameEnviroment.Instance.OpenDevModeOnMobile = true;
        UIWindow[] others = [.. Enumerable.Range(MapPopManager.CommonSlot, MapPopManager.SlotCount - MapPopManager.CommonSlot).Select(_ => new UIWindow())];
        Array.ForEach(others, window => MapPopManager.SetPopWindowInMap(window, MapPopManager.CommonSlot));

        MapPopManager.PopGiftBag(Login);
        Assert.Contains("Too more pop ui", Assert.Single(Faults));

        // Taking one window out makes room. The gift must then be accepted at once, because a
        // refused one may not start the five minutes between gifts.
        MapPopManager.GetMapPopWindow();
        Play(1.1);
        MapPopManager.PopGiftBag(Login);
        Assert.Equal(("UIGift", Login), (Queued[0], Windows.Get<UIGift>().popPos));
    }

    [Fact]
    public void AnArrivalAnnouncesARiddleAndTheChallengeAtTheirStages()
    {
        DB.SetInt("ChallengeNoticeRepeats", 1);
        MapUI map = MapUI.Instance!;
        Assert.Equal((false, false), (map.CheckChallengeNoticePop(), map.CheckRiddleStagePop()));

        LocalUser.Current.StageAvailableCount = 21;
        LocalUser.Current.FinishedStageCount = 29;
        Assert.Equal((true, true), (map.CheckChallengeNoticePop(), map.CheckRiddleStagePop()));
        Assert.Equal(["UIChallengeNotice", "UIUnlockRiddle"], Queued);
        Assert.IsType<UIStageInfo>(UIChallengeNotice.BackWindow);
    }

    private static int Tickets => Owned(PurchasedItem.ItemDrawChance);

    /// <summary>
    /// Puts up a paid offer after the login, so that PopGiftBag has something to show.
    /// </summary>
    private void OpenGifts()
    {
        PlayUntilLogin();
        TestOffers.Stand(TestOffers.Paid());
    }
}
