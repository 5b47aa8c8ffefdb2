using Game.App;
using Game.Config;

namespace Game.Tests.Reminders;

public sealed class FarewellTests : TestGame
{
    private static readonly Farewell Usual = new() { Hearts = 1, PlayDays = 20, Stage = 20, LastStage = 180, Coins = 100, KindsInBag = 1 };

    [Fact]
    public void TheFirstThingThatHoldsDecidesWhatIsSaid()
    {
        (Farewell Player, int Type)[] cases =
        [
            (Usual with { ChallengeStages = 11, ChallengedToday = true, ChallengedBefore = true, Hearts = 0 }, 1),
            (Usual with { ChallengeStages = 2, PlayDays = 1, ChallengedBefore = true }, 2),
            (Usual with { ChallengeStages = 11, Hearts = 0 }, 0),
            (Usual with { ChallengeStages = 10, PlayDays = 10, ChallengedToday = true }, 10),
            (Usual with { Hearts = 0, Losses = 3 }, 3),
            (Usual with { Quits = 1, Losses = 2, Coins = 101, KindsInBag = 2 }, 4),
            (Usual with { Losses = 3, KindsInBag = 2 }, 5),
            (Usual with { Quits = 3, Stage = 2 }, 6),
            (Usual with { Stage = 3, Quits = 1, Losses = 1 }, 7),
            (Usual with { Stage = 3, Losses = 2 }, 8),
            (Usual with { Stage = 4, Quits = 1 }, 9),
            (Usual with { Stage = 15 }, 9),
            (Usual with { Stage = 16 }, 10),
            (Usual with { Stage = 30 }, 10),
            (Usual with { Stage = 31 }, 11),
            (Usual with { Stage = 60 }, 11),
            (Usual with { Stage = 61 }, 12),
            (Usual with { Stage = 179 }, 12),
            (Usual with { Stage = 180 }, 13),
            (Usual with { Stage = 181 }, 0),
        ];

        Assert.Equal(cases.Select(each => each.Type), cases.Select(each => (int)each.Player.Type));
        Assert.Equal(Enumerable.Range(1, 13), NotificationManager.ReadTable().Select(row => (int)row.NotificationType).Distinct());
    }

    [Theory]
    [InlineData("12:59", 1, 0, "2026-05-02T12:00:00")]
    [InlineData("13:05", 1, 0, "2026-05-02T20:00:00")]
    [InlineData("23:30", 1, 3600, "2026-05-03T00:30:00")]
    public void AReminderWithoutSecondsComesAtNoonOrInTheEvening(string now, int day, int second, string due)
    {
        Clock.MoveCalendar(TimeSpan.Parse(now, null) - GlobalVars.TimeNow.TimeOfDay);

        Assert.Equal(due, $"{NotificationManager.GetPushTime(day, second):s}");
    }

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("Short\t9\t1\t0")]
    [InlineData("NoGift\t9\t1\t0\tHello\t4\tgold")]
    public void ADamagedTableSwitchesTheRemindersOff(string? table)
    {
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        string file = Path.Combine(ConfigFiles.ContentFolder, "Config", "Notification.txt");
        File.Delete(file);
        if (table is not null)
        {
            File.WriteAllText(file, table);
        }

        PlayerManagers.Create(6);

        Assert.Null(NotificationManager.Singleton);
        Assert.Contains(Errors, error => error.Contains("Notification"));
    }
}
