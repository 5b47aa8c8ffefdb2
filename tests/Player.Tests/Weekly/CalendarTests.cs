using Game.Config;
using Game.Events;

namespace Player.Tests.Weekly;

public sealed class CalendarTests : WeeklyTest
{
    private const string Goods = "gold:5 gold:6";

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0)]
    [InlineData(false, 1000)]
    public void EachDayOfACommonAndALeapYearHasItsEvent(bool forANewSave, int daysOnceAhead)
    {
        StartBefore(40);
        GoTo(new DateTime(2027, 1, 1).AddDays(daysOnceAhead));
        Chase.CheckActive();
        for (DateTime day = new(2027, 1, 1, 12, 0, 0); day.Year < 2029; day = day.AddDays(1))
        {
            GoTo(day);
            if (forANewSave)
            {
                DB.DeleteKey("Key_User_Open_Date_Chasing");
                Chase.Reload();
                Collection.Reload();
            }

            Chase.CheckActive();
            Collection.CheckActive();
            bool weekend = day.DayOfWeek is DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday;
            Assert.True(Collection.IsActive == weekend, $"the collection on {day:s}");
            Assert.True(Chase.IsActive != weekend || day is { Month: 12, Day: 31 }, $"the chase on {day:s}");
        }
    }

    [Theory]
    [InlineData(13, false, false)]
    [InlineData(14, true, false)]
    [InlineData(18, true, true)]
    [InlineData(148, true, true)]
    [InlineData(149, true, false)]
    [InlineData(150, true, false)]
    [InlineData(151, false, false)]
    public void BothKeepToTheirStages(int newest, bool collects, bool chases)
    {
        StartBefore(newest);
        Assert.Equal(collects, Collection.IsActive);
        GoTo(TestWeek.Monday);
        Chase.CheckActive();
        Assert.Equal(chases, Chase.IsActive);
    }

    [Fact]
    public void ADamagedTableSwitchesOffOnlyItsOwnEvent()
    {
        StartBefore(40);
        string[] chases = ["", "1-1 12-31 18", $"1-1 12-31 many 0 30 3 3 {Goods}", $"1-1 13-1 18 0 30 3 3 {Goods}", $"1-1 12-31 18 0 30 0 3 {Goods}", "1-1 12-31 18 0 30 3 3 gold:5 none"];
        string[] collections = ["", "1 5 72", "1 Friday 72 3 Ladder 14 0 icon", "1 8 72 3 Ladder 14 0 icon", "1 5 0 3 Ladder 14 0 icon", "1 5 72 3 Nowhere 14 0 icon"];
        string content = ConfigFiles.ContentFolder;
        ConfigFiles.ContentFolder = Folder;
        try
        {
            Assert.All(chases, table => Assert.Throws<InvalidDataException>(() => TestWeek.With(ChasingConfig.File, table, () => ChasingConfig.LoadChasingConfig())));
            Assert.All(collections, table => Assert.Throws<InvalidDataException>(() => CloudConfig.With(
                new Dictionary<string, string> { [CollectionInfo.File] = table, ["Ladder"] = "1 50 gold:5 icon" }, () => CollectionInfo.LoadCollectionConfig())));
            Assert.ThrowsAny<Exception>(Chase.Reload);
        }
        finally
        {
            ConfigFiles.ContentFolder = content;
        }

        Assert.Null(ChasingManager.Instance);
        Win(pieces: 7);
        Assert.Equal((7, 41), (Collection.collectCount, LocalUser.Current.FinishedStageCount + 1));
    }

    [Fact]
    public void DamagedEntriesOfTheSaveStopNeither()
    {
        StartBefore(40);
        DB.SetString("Key_Collect_Week", "soon");
        DB.SetInt("Key_Collect_Reward_State", -4);
        Collection.Reload();
        Assert.Equal((true, 80), (Collection.IsActive, Collection.GetRweardNeedCount()));

        GoTo(TestWeek.Monday);
        Array.ForEach(["Key_User_Open_Date_Chasing", "Key_Last_Start_Chasing_Date", "Key_Chasing_Start_Limit_Date"], key => DB.SetString(key, "soon"));
        Chase.Reload();
        Assert.Equal((true, TimeSpan.Zero), (Chase.IsActive, Chase.GetKeyActiveCountDown()));
    }
}
