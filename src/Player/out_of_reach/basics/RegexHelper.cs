using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Game.OutOfReach;

/// <summary>Tells whether what somebody has typed has a certain form. Nothing has none.</summary>
public static class RegexHelper
{
    /// <summary>No input, however long, holds up the game.</summary>
    private const RegexOptions Linear = RegexOptions.NonBacktracking;

    public static bool IsMatch([StringSyntax(StringSyntaxAttribute.Regex)] string pattern, string? input) =>
        !string.IsNullOrEmpty(input) && Regex.IsMatch(input, pattern);

    public static string Replace([StringSyntax(StringSyntaxAttribute.Regex)] string pattern, string input, string replacement) =>
        Regex.Replace(input, pattern, replacement);

    public static string[] Split([StringSyntax(StringSyntaxAttribute.Regex)] string pattern, string input) => Regex.Split(input, pattern);

    public static bool IsChineseCh(string? input) => Is(@"[\u4e00-\u9fa5]+", input);

    /// <summary>A Chinese landline: the area code, perhaps in brackets, and the number.</summary>
    public static bool IsPhone(string? input) => Is(@"(\(0\d{2}\)|0\d{2})[- ]?\d{8}|(\(0\d{3}\)|0\d{3})[- ]?\d{7}", input);

    public static bool IsMobilePhone(string? input) => Is(@"13\d{9}", input);

    public static bool IsNumber(string? input) => Is(@"-?\d+(\.\d+)?", input);

    public static bool IsNotNagtive(string? input) => Is(@"\d+", input);

    /// <summary>A whole number above 0.</summary>
    public static bool IsUint(string? input) => Is("[0-9]*[1-9][0-9]*", input);

    public static bool IsEnglisCh(string? input) => Is("[A-Za-z]+", input);

    public static bool IsNumAndEnCh(string? input) => Is("[A-Za-z0-9]+", input);

    public static bool IsEmail(string? input) => Is(@"[\w.-]+@(\[([0-9]{1,3}\.){3}|([\w-]+\.)+)([a-zA-Z]{2,4}|[0-9]{1,3})\]?", input);

    /// <summary>A scheme, a host and perhaps a query, but no path.</summary>
    public static bool IsURL(string? input) => Is(@"[a-zA-Z]+://\w+(-\w+)*(\.\w+(-\w+)*)*(\?\S*)?", input);

    /// <summary>Numbers up to 255 between points, however many.</summary>
    public static bool IsIPv4(string input) => input.Split('.').All(piece => byte.TryParse(piece, NumberStyles.None, CultureInfo.InvariantCulture, out _));

    /// <summary>In small letters: eight groups, or fewer around one "::".</summary>
    public static bool IsIPV6(string input) => input.Split(':').Length <= 8 && GetStringCount(input, "::") switch
    {
        0 => Is(@"([\da-f]{1,4}:){7}[\da-f]{1,4}", input),
        1 => Is(@"(([\da-f]{1,4}:){0,4}[\da-f]{1,4})?::([\da-f]{1,4}:){0,5}[\da-f]{1,4}", input),
        _ => false,
    };

    /// <summary>How often a text stands in another, without overlapping.</summary>
    public static int GetStringCount(string input, string compare) => input.AsSpan().Count(compare);

    /// <summary>The width of a text in Latin letters, of which a Chinese one takes two.</summary>
    public static int GetCount(string input) => input.Length + input.Count(letter => letter is >= '\u4e00' and <= '\u9fa5');

    private static bool Is([StringSyntax(StringSyntaxAttribute.Regex)] string whole, string? input) =>
        input is not null && Regex.IsMatch(input, $@"\A({whole})\z", Linear);
}
