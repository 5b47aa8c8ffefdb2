using System.Globalization;

namespace Game.App;

/// <summary>Countdowns, lists of numbers and Chinese numerals as text.</summary>
public static class StringHelper
{
    private const string Digits = "一二三四五六七八九";

    /// <summary>The lowest second that any countdown on the screen has shown.</summary>
    private static long _lastSecond;

    /// <summary>For a title that invites to the players' chat.</summary>
    public static string GetQQGroupStr() => Localization.Get("UIQQGroup");

    /// <summary>Hours, minutes and seconds; days count as hours.</summary>
    public static string GetTimeCountDownString(TimeSpan span) => Format((long)span.TotalSeconds);

    /// <summary>The same, and whether the countdown has moved on, for a sound each second.</summary>
    public static string GetTimeCountDownString(out long leftSecond, out bool secondChange, TimeSpan timeSpan)
    {
        long seconds = (long)timeSpan.TotalSeconds;
        leftSecond = Math.Max(seconds, 0);
        secondChange = Count(seconds);
        return Format(leftSecond);
    }

    public static string GetTimeCountDownString(DateTime start, DateTime end, out long leftSecond, out bool secondChange) =>
        GetTimeCountDownString(out leftSecond, out secondChange, end - start);

    public static string GetTimeCountDownString(int leftTime, bool showHour)
    {
        Count(leftTime);
        string text = Format(Math.Max(leftTime, 0));
        return showHour ? text : text[^5..];
    }

    /// <summary>In the units of the player's language, without seconds.</summary>
    public static string GetTimeCountDownStringCn(TimeSpan span)
    {
        string minutes = $"{span.Minutes}{Localization.Get("TxtMin")}";
        string hours = $"{span.Hours}{Localization.Get("TxtHours")}{minutes}";
        return span switch
        {
            { Days: > 0 } => $"{span.Days}{Localization.Get("TxtDays")}{hours}",
            { Hours: > 0 } => hours,
            { Minutes: > 0 } => minutes,
            { Seconds: > 0 } => "1Min",
            _ => "",
        };
    }

    /// <summary>The numbers of a text, joined by commas or bars. Any fault gives nothing but zeros.</summary>
    public static int[] TransStringToIntArray(string? str, int arraySize)
    {
        int[] array = new int[arraySize];
        string[] pieces = (str ?? "").Split([',', '|'], StringSplitOptions.RemoveEmptyEntries);
        for (int i = 0; i < pieces.Length; i++)
        {
            if (i >= arraySize || !int.TryParse(pieces[i], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out array[i]))
            {
                return new int[arraySize];
            }
        }

        return array;
    }

    public static string TransArrayIntToString(int[]? arrays) => arrays is { Length: > 0 } ? string.Join(',', arrays) : "0";

    /// <summary>A number from 1 to 999 in Chinese numerals; nothing for any other.</summary>
    public static string GetChineseNumber(int number)
    {
        int tens = number / 10 % 10;
        string units = GetChineseSingleNumber(number % 10);
        return number switch
        {
            <= 0 or >= 1000 => "",
            < 10 => units,
            < 20 => "十" + units,
            < 100 => GetChineseSingleNumber(tens) + "十" + units,
            _ => GetChineseSingleNumber(number / 100) + "百" + (tens, units) switch
            {
                (0, "") => "",
                (0, _) => "零" + units,
                _ => GetChineseSingleNumber(tens) + "十" + units,
            },
        };
    }

    public static string GetChineseSingleNumber(int number) => number is >= 1 and <= 9 ? Digits[number - 1].ToString() : "";

    /// <summary>The game has ended.</summary>
    internal static void Forget() => _lastSecond = 0;

    private static string Format(long seconds) => new ClockTime(seconds).ToString();

    private static bool Count(long seconds)
    {
        bool fell = seconds >= 0 && seconds < _lastSecond;
        if (fell || _lastSecond == 0)
        {
            _lastSecond = Math.Max(seconds, 0);
        }

        return fell;
    }
}
