using Engine.Scenes;
using Foundation;
using Game.Config;
using Game.Events;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Wheel;

public sealed class ActivityTests : EventGame
{
    public ActivityTests() => StartAt(20);

    private static ActivityManager Activities => ActivityManager.Instance!;

    private static Node Place => WindowManager.GetUIWindow("UILogin")!.UIObject;

    [Fact]
    public void ADayThatWasEarnedWaitsAndOneThatWasMissedIsBoughtBack()
    {
        Later(15);
        Assert.Equal((2, 1), (LevelActivity.GetLevelCurrentDay(), Activities.Level.GetRewardCount()));
        Assert.Equal((false, false), (Activities.Level.GetLevelReward(2, Place, null), Activities.Level.LevelRestart(2)));
        Assert.True(Activities.Level.GetLevelReward(1, Place, null));

        Later(24);
        Assert.Equal((false, true, false), (Activities.Level.GetLevelReward(1, Place, null), Activities.Level.LevelRestart(2), Activities.Level.LevelRestart(2)));
        Assert.True(Activities.Level.GetLevelReward(2, Place, null));
        Assert.Equal((20, 0, 1), Holdings);
    }

    [Fact]
    public void AnActivityIsAnnouncedAndThenLastsFromItsFirstSight()
    {
        DB.SetString("ActivityTimeDate", "1,never|");
        PutTable("Activity", "1 1 0 1 a b 2026-05-01_10:00:00|2026-06-01|30 2026-04-01|c");
        Later(0);
        Assert.Equal((true, false, true), (Activities.Calendar.IsTimeActivityPreshow(1), Activities.Calendar.IsNoLimitHeartAvailable(), Activities.Calendar.HasNewActivity()));
        Activities.Calendar.SetActivityNotNew(1);

        Assert.Equal([true, true, false], new[] { 2, 0.4, 0.2 }.Select(hours => Later(hours).Calendar.IsNoLimitHeartAvailable()).ToArray());
        Assert.False(Activities.Calendar.HasNewActivity());
    }

    [Fact]
    public void TheDaysProgressOutlivesARestartButNotTheDay()
    {
        DB.SetInt("ActivityDailyProgress", 150);
        Assert.True(Later(1).Daily.GetDailyActivityReward([Place], null));
        Assert.False(Later(1).Daily.GetDailyActivityReward([Place], null));
        Assert.Equal((10, 150), (Holdings.Coins, DailyActivity.DailyActivityProgress));

        Assert.Equal(2, Later(24).Daily.GetCurrentDailyActivity()!.id);
        Assert.Equal((0, 0), (DailyActivity.DailyActivityProgress, DailyActivity.DailyActivityRewardProgress));
    }

    [Fact]
    public void EachDayGivesOneDrawAndThreeDrawsAGift()
    {
        foreach (int hours in new[] { 1, 24, -48, 48, 24 })
        {
            Later(hours);
        }

        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => LuckyDrawActivity.LuckyDraw()).ToArray());
        Assert.Equal((true, false), (Activities.Draw.GetLuckyDrawGift(0, [Place], null), Activities.Draw.CanGetLuckyDrawGift(1)));
        Assert.Equal((false, 20), (Later(0).Draw.GetLuckyDrawGift(0, [Place], null), Holdings.Coins));
    }

    [Fact]
    public void ASectorPaysItsGoodsOrOneMoreDraw()
    {
        PutTable("ActivityLuckyDrawReward", "1 gold:7,item:5-2 1 0 0\n1 again");
        PutTable("ActivityLuckyDrawGift", "3 gold:1\n8 gold:2");
        LuckyDrawActivity draw = Later(0).Draw;
        int chances = LuckyDrawActivity.LuckyDrawFreeChance;

        Assert.Equal([false, true, true, false], Enumerable.Range(-1, 4).Select(draw.GetLuckyDrawReward).ToArray());
        Assert.Equal(((7, 0, 2), chances + 1, 8), (Holdings, LuckyDrawActivity.LuckyDrawFreeChance, draw.GetLuckyDrawTotalProgress()));
    }

    [Fact]
    public void ADayIsFinishedWithItsLastRewardAndEndsAtMidnight()
    {
        PutTable("ActivityDailyData", "1 1 3 10,20 gold:1|gold:2");
        PutTable("ActivityDaily", "2026-05-01 1");
        DB.SetInt("ActivityDailyProgress", 20);
        DailyActivity daily = Later(1.5).Daily;

        Assert.Equal([false, true], Enumerable.Range(0, 2).Select(_ => daily.GetDailyActivityReward([Place], null) && daily.IsDailyActivityFinished()).ToArray());
        Assert.StartsWith("13:29:", LevelActivity.GetLevelTimeRest(), StringComparison.Ordinal);
    }

    [Fact]
    public void ASequenceGoesOnAfterARestartAndWeightlessSectorsGiveTheFirst()
    {
        PutTable("ActivityLuckyDrawRand", "3,1");
        PutTable("ActivityLuckyDrawReward", "0 gold:1 0 0 0\n0 gold:2 0 0 0");
        var random = new MyRandom(1);

        Assert.Equal([2, 0, 2], Enumerable.Range(0, 3).Select(_ => Later(0).Draw.LuckyDrawRand(random)).ToArray());
        Assert.Equal((0, 0), (Activities.Draw.LuckyDrawRandTamsy(random), Activities.Draw.LuckyDrawRandTamsyGold(random)));
    }

    [Fact]
    public void ThePhoneFaresLoginsMustFollowEachOther()
    {
        PutTable("Activity", "1 1 0 5 a b 2026-01-01|2027-01-01");
        PutTable("ActivityPhoneFare", "1 2 3\n2 3 10");
        Assert.Equal([false, false, false, false, true], new[] { 0, 24, 48, 24, 24 }.Select(hours => new PhoneFareActivity(Later(hours).Tables).PhoneFareMissionFinish()).ToArray());

        var fare = new PhoneFareActivity(Activities.Tables);
        fare.PhoneFareActivityChallengeRank = 11;
        Assert.False(fare.InvokePhoneFareMission(ActivityPhoneFareType.CHALLENGE_RANK));
        fare.PhoneFareActivityChallengeRank = 10;
        Assert.Equal((true, null), (fare.PhoneFareMissionFinish(), fare.CurrentPhoneFareActivity));
    }

    [Fact]
    public void AChannelsPhoneFareIsOpenOnlyBetweenTheDatesThatItHasGiven()
    {
        var fare = new PhoneFareActivity(Activities.Tables);
        fare.QuorvelActiviyPhoneFareStart = GameClock.Current.Local.AddHours(-1);
        fare.QuorvelActiviyPhoneFareEnd = GameClock.Current.Local.AddHours(1);
        Assert.False(fare.IsQuorvelParamPhoneFareActivityOpen());
        fare.HasQuorvelActiviyPhoneFareParam = true;
        Assert.True(fare.IsQuorvelParamPhoneFareActivityOpen());
        MoveClock(2);
        Assert.False(fare.IsQuorvelParamPhoneFareActivityOpen());
    }

    [Fact]
    public void TheWheelTurnsWhateverBecomesOfTheOtherTables()
    {
        string[] tables = ["Activity", "ActivityLevel", "ActivityDailyData", "ActivityDaily", "ActivityLuckyDrawGift", "ActivityLuckyDrawRand", "ActivityPhoneFare", "ActivityMission"];
        foreach (string? text in new[] { null, "", "x", "1 1 0 4 a b 2026-13-01|2026-13-02" })
        {
            Array.ForEach(tables, table => PutTable(table, text));
            Assert.Empty(Later(0).Calendar.GetActivitiesData());
            Ledger.Grant(RewardValue.Coins(70), "Test");
            Assert.NotNull(LuckyWheel.Buy());
        }
    }

    /// <summary>Makes the activities anew from the save, as the next start would.</summary>
    private static ActivityManager Later(double hours)
    {
        MoveClock(hours);
        Activities.Reload();
        return Activities;
    }
}
