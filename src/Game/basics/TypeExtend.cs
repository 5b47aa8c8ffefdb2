using System.Globalization;

namespace Game;

/// <summary>Small conversions that read the same on every machine.</summary>
public static class TypeExtend
{
    private static readonly Calendar Calendar = CultureInfo.InvariantCulture.Calendar;

    /// <summary>An enumeration value, a number, a truth value or a decimal text as an integer.</summary>
    public static int ToInt(this object value) => value is ValueType
        ? Convert.ToInt32(value, CultureInfo.InvariantCulture)
        : int.Parse(value.ToString()!, CultureInfo.InvariantCulture);

    public static long ToInt64(this string? value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    public static float ToSingle(this string? value) => Convert.ToSingle(value, CultureInfo.InvariantCulture);

    public static DateTime ToDate(this string? value) => Convert.ToDateTime(value, CultureInfo.InvariantCulture);

    /// <summary>To the second, marked as UTC: the form of dates in cloud records.</summary>
    public static DateTime ToMongoDate(this DateTime value) =>
        new(value.Year, value.Month, value.Day, value.Hour, value.Minute, value.Second, DateTimeKind.Utc);

    /// <summary>The key of a challenge day, such as 2026_03_07.</summary>
    public static string ToChallengeDay(this DateTime value) => value.ToString("yyyy_MM_dd", CultureInfo.InvariantCulture);

    /// <summary>A date as the number yymmdd, which compares like the date.</summary>
    public static int ToDayNumber(this DateTime value) => value.Year % 100 * 10000 + value.Month * 100 + value.Day;

    /// <summary>Week 1 holds 1 January; weeks begin on Sunday.</summary>
    public static int WeekOfYear(this DateTime date) => Calendar.GetWeekOfYear(date, CalendarWeekRule.FirstDay, DayOfWeek.Sunday);
}
