using Foundation;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Shop;

namespace Player.Tests.Wheel;

public sealed class TimeStageTests : PlayerTest
{
    public TimeStageTests() => StartBefore(40);

    private static TimeStageManager Event => TimeStageManager.Instance!;

    [Fact]
    public void WhoGetsWhichEventAndWhen()
    {
        (double HoursLater, int Stage, float PayScore, TimeStageType Type)[] cases =
        [
            (5.98, 40, 15, TimeStageType.None),
            (0.03, 40, 15, TimeStageType.Random),
            (24, 29, 15, TimeStageType.None),
            (0, 169, 25, TimeStageType.Random),
            (0, 170, 15, TimeStageType.None),
            (0, 35, 26, TimeStageType.None),
            (9, 40, 15, TimeStageType.None),
            (0, 38, 26, TimeStageType.Design),
        ];

        Assert.All(cases, each =>
        {
            MoveClock(each.HoursLater);
            User.StageAvailableCount = each.Stage;
            User.PayScore = each.PayScore;
            DB.DeleteKey("TimeStageEndTime");
            Event.Reload();
            Assert.Equal((each.Type, each.Type != TimeStageType.None), (Event.StageType, Event.Active));
        });
    }

    [Fact]
    public void WhoFliesBackIntoSaturdayHasHadTheWeekendsEvent()
    {
        MoveClock(6.5);
        Event.StartTimeStage();
        Assert.True(Event.Active);
        Kill(49 * 60);
        Life.Zone = TimeSpan.FromHours(-17);
        Kill();
        Assert.Equal((DayOfWeek.Saturday, false), (GlobalVars.TimeNow.DayOfWeek, Event.Active));
    }

    [Fact]
    public void RandomTargetsTakeEveryStrideAndStayOnTheMap()
    {
        int[][] drawn = [.. Enumerable.Range(0, 1000).Select(seed => TimeStageManager.DrawTargets(40, new MyRandom(seed)))];

        Assert.Equal([2, 3], drawn.Select(stages => stages[0] - 40).Distinct().Order());
        Assert.Equal([3, 4], drawn.Select(stages => stages[1] - stages[0]).Distinct().Order());
        Assert.Equal([4, 5, 6], drawn.Select(stages => stages[2] - stages[1]).Distinct().Order());
        Assert.Equal(180, Enumerable.Range(0, 1000).Max(seed => TimeStageManager.DrawTargets(169, new MyRandom(seed))[2]));
    }

    [Fact]
    public void BoxesThatWereReachedOutliveTheirEventAndThePayersNextBeginsAtOnce()
    {
        User.StageAvailableCount = 38;
        User.PayScore = 26;
        Event.StartTimeStage();
        Event.Finished(48);
        Event.CollectRewards();
        User.StageAvailableCount = 54;
        MoveClock(49);
        Kill();

        Assert.Equal((57, -1, -1), (Event.TargetStages[0].Stage, Event.FinishedStageIndex, Event.RewardIndex));
        Assert.Equal(["TimeStage gold:30,item:5-2", "TimeStage gold:50,item:29-1-60,item:13-1,item:12-1"], TakeLeftOvers());
        Assert.Equal(60, Math.Round(HeartManager.FreeHeartLeft.TotalMinutes));
    }

    /// <summary>The game stays open. The stage that reaches the first box is won before midnight, and the head comes after it.</summary>
    [Fact]
    public void AnEventThatIsOverMakesRoomOnTheNextDayButNotBeforeTheHeadHasCome()
    {
        MoveClock(24);
        Event.StartTimeStage();
        int first = Event.TargetStages[0].Stage;
        MoveClock(49);
        Event.StartTimeStage();
        Assert.Equal((TimeSpan.Zero, true), (Event.TimeLeft, Event.Active));

        Journey.IsWalkDue = true;
        MoveClock(24);
        Event.StartTimeStage();
        Assert.True(Event.IsTimeStage(first));

        Journey.Arrive();
        Event.Finished(first);
        Event.StartTimeStage();
        Assert.Equal((false, 0), (Event.Active, Event.TargetStages.Count));
        Assert.Equal(["TimeStage item:5-1"], TakeLeftOvers());
    }

    [Fact]
    public void EachBoxIsPaidOnceAndTheNextEventComesNextWeek()
    {
        MoveClock(24);
        Event.StartTimeStage();
        int[] stages = [.. Event.TargetStages.Select(target => target.Stage)];
        Assert.Null(Event.CollectRewards());
        foreach (int stage in stages)
        {
            Assert.True(Event.IsTimeStage(stage));
            Event.Finished(stage);
            Kill();
            Assert.Equal((false, true), (Event.IsTimeStage(stage), Event.CollectRewards() is not null));
            Kill();
            Assert.Null(Event.CollectRewards());
        }

        Assert.Equal((75, 0, 1), (Coins, User.PetPoint, Hammers));
        Assert.False(ActiveAfter(-7 * 24));
        Assert.False(ActiveAfter(10 * 24));
        Assert.True(ActiveAfter(4 * 24));
        Assert.Equal((0, -1), (Event.CurrentIndex, Event.RewardIndex));

        bool ActiveAfter(int hours)
        {
            MoveClock(hours);
            Kill();
            return Event.Active;
        }
    }
}
