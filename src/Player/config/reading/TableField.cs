using System.Globalization;
using Game.Shop;

namespace Game.Config;

/// <summary>
/// What one field of a table can hold. A field that holds something else throws, and so
/// <see cref="ConfigTable"/> refuses its row.
/// </summary>
internal static class TableField
{
    public static int Number(string text) => text.ToInt();

    /// <summary>A number without a sign.</summary>
    public static int Count(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);

    public static int Positive(string text) => Number(text) is > 0 and var number ? number : throw new FormatException($"{text} isn't above 0");

    public static float Real(string text) => text.ToSingle();

    /// <summary>The member of an enumeration that has this number.</summary>
    public static T Kind<T>(string text)
        where T : struct, Enum => (T)Enum.ToObject(typeof(T), Number(text)) is var kind && Enum.IsDefined(kind) ? kind : throw new FormatException($"There is no kind {text}");

    /// <summary>A bundle that gives something.</summary>
    public static GameRewards Goods(string text) =>
        CapsConfig.TranslateStrToRewards(text) is { Items.Count: > 0 } goods ? goods : throw new FormatException($"{text} is no reward");
}
