using System.Text;
using HarfBuzzSharp;

namespace Backend;

/// <summary>
/// A name without what one person types differently from day to day: capitals, blanks, the width of letters, and accents as
/// signs of their own. It comes out the same whatever the machine's language. .NET's own normalisation does nothing in a
/// program without language data.
/// </summary>
internal static class Spelling
{
    private const int FirstWide = '\uFF01', LastWide = '\uFF5E', WideFromPlain = FirstWide - '!';

    public static string Plain(string name)
    {
        List<int> signs = [];
        foreach (Rune sign in name.EnumerateRunes())
        {
            TakeApart(sign.Value is >= FirstWide and <= LastWide ? sign.Value - WideFromPlain : sign.Value, signs);
        }

        // Turkish has two letters i, whose capitals are I and İ; the capitals of ß are SS or ẞ.
        string letters = string.Concat(signs.Select(Small)).Replace("i\u0307", "i").Replace('ı', 'i').Replace("ß", "ss");
        return string.Join(' ', letters.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>By way of the capital, which the two small sigmas share.</summary>
    private static string Small(int sign) => Rune.ToLowerInvariant(Rune.ToUpperInvariant(new Rune(sign))).ToString();

    /// <summary>Into a letter and its marks, each mark at the place that is always its own.</summary>
    private static void TakeApart(int sign, List<int> signs)
    {
        if (UnicodeFunctions.Default.TryDecompose(sign, out int letter, out int mark))
        {
            TakeApart(letter, signs);
            if (mark != 0)
            {
                TakeApart(mark, signs);
            }

            return;
        }

        int place = signs.Count;
        while (place > 0 && PlaceOf(sign) != 0 && PlaceOf(signs[place - 1]) > PlaceOf(sign))
        {
            place--;
        }

        signs.Insert(place, sign);
    }

    private static int PlaceOf(int sign) => (int)UnicodeFunctions.Default.GetCombiningClass(sign);
}
