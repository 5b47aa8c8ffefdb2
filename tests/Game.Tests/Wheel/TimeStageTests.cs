using Engine.Ui;
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;

namespace Game.Tests.Wheel;

public sealed class TimeStageTests : EventGame
{
    private const string Strip = nameof(UITimeStage);

    public TimeStageTests() => StartAt(40);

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
            (LocalUser.Current.StageAvailableCount, LocalUser.Current.PayScore) = (each.Stage, each.PayScore);
            DB.DeleteKey("TimeStageEndTime");
            Event.Reload();
            Assert.Equal((each.Type, each.Type != TimeStageType.None), (Event.StageType, Event.Active));
        });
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
            KillAndStart();
            Assert.Equal((false, true), (Event.IsTimeStage(stage), Event.CollectRewards() is not null));
            KillAndStart();
            Assert.Null(Event.CollectRewards());
        }

        Assert.Equal((75, 0, 1), Holdings);
        Assert.False(ActiveAfter(-7 * 24));
        Assert.False(ActiveAfter(10 * 24));
        Assert.True(ActiveAfter(4 * 24));
        Assert.Equal((0, -1), (Event.CurrentIndex, Event.RewardIndex));

        bool ActiveAfter(int hours)
        {
            MoveClock(hours);
            KillAndStart();
            return Event.Active;
        }
    }

    [Fact]
    public void OfflineTheStripGoesAfterItsLastBoxAlsoPastAnEmptyOne()
    {
        PlayUntilLogin();
        CloudLoginManager.Instance!.ChangeLoginState(KiiLoginState.OffLine);
        PutTable("TimeStage", "99999 0|gold:5 0 0|gold:7");
        TimeStageSave.Load([33, 36, 40], reached: 3);
        UITimeStage strip = Windows.Get<UITimeStage>();
        strip.ShowWindow();
        Assert.False(strip.GetChild("BtnRankBottom").Active);
        for (int box = 1; box <= 3; box++)
        {
            Assert.True(Event.Active);
            if (box > 1)
            {
                Click(Strip, $"Box{box}");
            }

            PlayUntil(() => strip.GetChild("BtCollect").ActiveInTree);
            Click(Strip, "BtCollect");
            PlayUntil(() => !strip.GetChild("Mask").Active);
        }

        Play(0.5);
        Assert.Equal((false, false, 12), (strip.Visible, Event.Active, Holdings.Coins));
        Assert.Contains(Errors, error => error.Contains("TimeStage:99999配置错误!", StringComparison.Ordinal));
    }

    [Fact]
    public void HelpAndRanksWaitUntilTheBoxesHaveAppeared()
    {
        PlayUntilLogin();
        TimeStageSave.Load([43, 46, 50]);
        UITimeStage strip = Windows.Get<UITimeStage>();
        Button[] buttons = [strip.GetChildComponent<Button>("BtnHowToPlay"), strip.GetChildComponent<Button>("BtnRankBottom")];
        strip.ShowWindow();
        Play(1);
        Assert.DoesNotContain(buttons, button => button.Enabled);
        Play(0.5);
        Assert.DoesNotContain(buttons, button => !button.Enabled);
    }

    [Fact]
    public void ADamagedSaveOffersNothingAndADamagedTableSwitchesItOff()
    {
        Assert.False(TimeStageSave.Load([33], reached: 9).CanCollect());

        foreach (string? table in new[] { null, "", "99999 0|gold:5", "99999 a|gold:5 0|gold:5 0|gold:5", "30 1|gold:5 2|gold:5 3|gold:5" })
        {
            PutTable("TimeStage", table);
            Only<TimeStageManager>.Clear();
            Assert.IsType<InvalidDataException>(Record.Exception(new Feature<TimeStageManager>().Create)?.GetBaseException());
            Assert.Null(TimeStageManager.Instance);
        }
    }
}
