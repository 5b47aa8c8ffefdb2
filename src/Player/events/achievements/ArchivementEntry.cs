using System.Globalization;
using Foundation;

namespace Game.Events;

/// <summary>What the save and the account keep of an achievement. All together read like "0,2,57,1/1,0,3,0".</summary>
internal readonly record struct ArchivementEntry(ArchivementIDEnum Id, int Tier, int Value, ArchivementState State)
{
    public static string Write(IEnumerable<ArchivementData> rows) => string.Join('/', rows.Select(row =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)row.id},{row.currentProgress},{row.getNum},{(int)row.state}")));

    /// <summary>A damaged entry costs no other.</summary>
    public static IEnumerable<ArchivementEntry> Read(string text)
    {
        foreach (string entry in text.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            int[] numbers = [.. entry.Split(',').Select(field => int.TryParse(field, CultureInfo.InvariantCulture, out int number) ? number : -1)];
            if (numbers is [>= 0, >= 0, >= 0, var state] && Enum.IsDefined((ArchivementState)state))
            {
                yield return new ArchivementEntry((ArchivementIDEnum)numbers[0], numbers[1], numbers[2], (ArchivementState)state);
            }
            else
            {
                Log.Warning("An achievement can't be read", ("entry", entry));
            }
        }
    }
}
