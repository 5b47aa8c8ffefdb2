using System.Globalization;
using Engine.Fonts;
using Engine.Text;
using Engine.Ui;
using Game.App;

namespace Game.Social;

/// <summary>What a player may be called. Letters are counted as a reader does, each with its marks.</summary>
internal static class PlayerName
{
    private const int Shortest = 4;

    private static readonly string[] Reserved = ["anonymous user", "admin", "administrator"];

    /// <summary>The name that is meant by what was typed.</summary>
    public static string From(string typed) => OneLine.Of(typed, new char[typed.Length]).Trim().ToString();

    /// <summary>What was typed, without the letters that are too many.</summary>
    public static string Cut(string typed)
    {
        var letters = new StringInfo(typed.TrimStart());
        return letters.LengthInTextElements > PlayerText.LongestName ? letters.SubstringByTextElements(0, PlayerText.LongestName) : typed;
    }

    /// <summary>What was typed, without the letters that would show as blocks.</summary>
    public static string Writable(string typed, FontTable fonts)
    {
        var letters = new StringInfo(typed);
        return string.Concat(Enumerable.Range(0, letters.LengthInTextElements).Select(place => letters.SubstringByTextElements(place, 1)).Where(fonts.CanWrite));
    }

    /// <summary>Keeps a field from taking too many letters.</summary>
    public static void Watch(TextInput field, Action changed) => field.OnChange = typed =>
    {
        if (Cut(typed) is var cut && cut != typed)
        {
            field.Value = cut;
        }

        changed();
    };

    public static bool IsLongEnough(string name) => new StringInfo(name).LengthInTextElements >= Shortest;

    public static bool IsRefused(string name) =>
        Reserved.Contains(name, StringComparer.OrdinalIgnoreCase) || name.Contains("fuck", StringComparison.OrdinalIgnoreCase) || name == Localization.Get("UINameLimit");
}
