using Foundation;
using Game.Config;

namespace Game.Map;

/// <summary>A line of a scene.</summary>
/// <param name="waitTime">Seconds after which it goes on by itself; with 0 it waits for a tap.</param>
/// <param name="Words">The key of a text, or the line in Chinese.</param>
/// <param name="Translation">For all other languages, where there is no key.</param>
public sealed record DialogData(
    ActiveHead activeHead, string headLeft, string headRight, string itemSprite, EffectData[] effects, float waitTime, string Words, string Translation)
{
    /// <summary>Stands for a head, an item or effects that the line doesn't have.</summary>
    public const string None = "None";

    public static DialogData Parse(string[] row) => new(
        row[1] switch { "L" => ActiveHead.Left, "R" => ActiveHead.Right, "B" => ActiveHead.Both, _ => ActiveHead.None },
        row[2],
        row[3],
        row[4],
        row[5] == None ? [] : Array.ConvertAll(row[5].Split('-', StringSplitOptions.RemoveEmptyEntries), EffectData.Parse),
        row[6].ToSingle(),
        row.ElementAtOrDefault(7)?.Replace('_', ' ') ?? "",
        string.Join(' ', row).Split('#', 2).ElementAtOrDefault(1)?.Replace('_', ' ') ?? "");

    /// <summary>Empty for a line without a text.</summary>
    public string ContentIn(Texts texts) => texts.Has(Words) || texts.Language == nameof(Language.Chinese) ? Words : Translation;
}
