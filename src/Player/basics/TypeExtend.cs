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

    /// <summary>Only blanks count as nothing; a tab or a line break is content.</summary>
    public static bool IsNullOrWhiteSpace(this string? value) => !value.AsSpan().ContainsAnyExcept(' ');

    public static string ToFirstUper(this string value) => value.Length == 0 ? "" : char.ToUpperInvariant(value[0]) + value[1..];

    /// <summary>Wraps around where the library's throws: the numbers often come out of the save, which can hold anything.</summary>
    public static int Sum(this int[] array) => WrappingSum(array);

    public static int Sum(this List<int> list) => WrappingSum(list);

    private static int WrappingSum(IEnumerable<int> numbers) => numbers.Aggregate(0, static (sum, number) => unchecked(sum + number));
}
