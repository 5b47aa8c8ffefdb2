using static Game.Config.TableField;

namespace Game.Events;

/// <summary>The days of each year on which an event can open: from midnight to midnight of the player's own time, both included.</summary>
public readonly record struct Season(DateTime Start, DateTime End)
{
    /// <summary>Not a leap year: a day that it has, every year has.</summary>
    public const int CommonYear = 2001;

    public TimeSpan Length => End - Start;

    /// <summary>Reads two days such as "10/15" or "10-15". An end in an earlier month lies in the next year.</summary>
    /// <exception cref="FormatException">One of them is no month and day.</exception>
    /// <exception cref="ArgumentException">The year has no such day.</exception>
    public static Season Parse(string start, string end, int year)
    {
        DateTime first = DayOf(start, _ => year);
        return new Season(first, DayOf(end, month => month < first.Month ? year + 1 : year));
    }

    public bool Holds(DateTime moment) => moment >= Start && moment <= End;

    /// <summary>The year in which the season began that held this moment.</summary>
    public int YearOf(DateTime moment) => (moment.Month, moment.Day).CompareTo((Start.Month, Start.Day)) < 0 ? moment.Year - 1 : moment.Year;

    private static DateTime DayOf(string text, Func<int, int> yearOfMonth) =>
        Array.ConvertAll(text.Split('/', '-'), Number) is [int month, int day]
            ? new DateTime(yearOfMonth(month), month, day)
            : throw new FormatException($"{text} is no month and day");
}
