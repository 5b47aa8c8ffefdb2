using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Shop;
using static Game.Config.TableField;

namespace Game.Rewards;

/// <summary>A reward a day, in rounds of seven, and each once more for a video. It is missing while its table is no good.</summary>
public sealed class SignIn : FeatureManager<SignIn>
{
    public const int Days = 7;

    private const string Table = "DailyRewards";

    /// <summary>A start on any other day takes this back, an earlier one too.</summary>
    private static readonly Saved<bool> IsRepeated = new("VideoDaily", false);

    /// <summary>One for each day of the round.</summary>
    public IReadOnlyList<RewardValue> Rewards { get; } = ReadTable();

    public static bool IsDue => User.CanGetDailyReward(out _);

    /// <summary>The day of the round that is due, or else that was taken last; the first is 0.</summary>
    public static int Day => Counter % Days;

    /// <summary>Today's reward was taken, but not yet for a video. A clock set back brings none again.</summary>
    public static bool CanRepeat => User.DailyGetRewardDay == Today && !IsRepeated.Value && User.VideoDailyDay != Today;

    private static LocalUser User => LocalUser.Current;

    private static int Today => SteadyClock.Today.ToDayNumber();

    private static int Counter
    {
        get
        {
            User.CanGetDailyReward(out int counter);
            return Math.Max(counter, 0);
        }
    }

    /// <exception cref="InvalidDataException">A day has no reward.</exception>
    public static RewardValue[] ReadTable()
    {
        var rows = ConfigTable.ReadWhole(Table, row => (Day: Number(row[0]), CapsConfig.TranslateStrToRewards(row[1]).Items));
        return [.. Enumerable.Range(1, Days).Select(day =>
            rows.FindLast(row => row.Day == day).Items?.FirstOrDefault() ?? throw new InvalidDataException($"{Table}: day {day} has no reward"))];
    }

    /// <summary>A merge keeps the later mark, so one from a machine whose clock was ahead would hold until then. It stands for today's.</summary>
    public static void CorrectMarks()
    {
        int tomorrow = SteadyClock.Today.AddDays(1).ToDayNumber();
        if (User.DailyGetRewardDay > tomorrow)
        {
            User.DailyGetRewardDay = Today;
            CloudGameUser.Current[nameof(User.DailyGetRewardDay)] = Today;
        }

        if (User.VideoDailyDay > tomorrow)
        {
            User.VideoDailyDay = Today;
            CloudGameUser.Current[nameof(User.VideoDailyDay)] = Today;
        }
    }

    /// <summary>The day of the last start is over.</summary>
    internal static void BeginDay() => IsRepeated.Delete();

    /// <summary>Pays the day's reward or its repeat, and marks it as taken.</summary>
    /// <returns>False when there is neither.</returns>
    public bool Take()
    {
        bool due = IsDue;
        int counter = Counter;
        int day = Day;
        if (!due && !CanRepeat)
        {
            return false;
        }

        if (due)
        {
            ReportFirstTaking(day);
        }
        else
        {
            Analytics.DesignEvent($"DailyRewards:AdsDay{day}");
            IsRepeated.Value = true;
            User.VideoDailyDay = Today;
        }

        Ledger.Grant(Rewards[day], "Daily");
        User.DailyRewardedDay = counter;
        User.DailyGetRewardDay = Today;
        CloudLoginManager.Instance?.UploadUserData();
        return true;
    }

    /// <summary>Pays the repeat of a day that has ended during its video. The new day's reward stays due, and so does its own repeat.</summary>
    public void TakeLate(int day)
    {
        Analytics.DesignEvent($"DailyRewards:AdsDay{day}");
        Ledger.Grant(Rewards[day], "Daily");
        CloudLoginManager.Instance?.UploadUserData();
    }

    private static void ReportFirstTaking(int day)
    {
        if (day == 0 && GlobalVars.PlayDays > 0)
        {
            User.ChangeHardScore(HardScores.LightUser);
        }

        Analytics.DesignEvent($"DailyRewards:Day{day}");
        if (day > 1)
        {
            Analytics.AttributionEvent(GameEnviroment.Instance.CurSkin switch
            {
                SkinName.Larkspire => "c7gwne",
                SkinName.Tinselbay => "t4ykxm",
                SkinName.Brambleton => "w6jnrf",
                _ => "",
            });
        }
    }
}
