using System.Globalization;
using Foundation;
using Game.Config;

namespace Game.Shop;

/// <summary>The form that permanent and timed items have in the save.</summary>
internal static class SavedItems
{
    private const int Kinds = (int)PurchasedItem.None;

    private static readonly SavedNumbers Counts = new(nameof(LocalUser.FreeItems), Kinds);
    private static readonly Saved<string> Timed = new("TimerItems", "");

    /// <summary>One entry for each item, in the order of their ids.</summary>
    public static IEnumerable<GameUserItem> Permanent(int[] counts)
    {
        if (counts.Length > Kinds || counts.Any(count => count < 0))
        {
            Log.Warning("Counts of items are out of range", ("counts", string.Join('|', counts)));
        }

        return Enumerable.Range(0, Kinds).Select(id => new GameUserItem((PurchasedItem)id, Math.Max(counts.ElementAtOrDefault(id), 0), UserItemType.Normal));
    }

    public static IEnumerable<GameUserItem> ReadPermanent() => Permanent([.. Counts]);

    public static IEnumerable<GameUserItem> ReadTimed() =>
        Timed.Value.Split('$', StringSplitOptions.RemoveEmptyEntries).Select(ParseTimed).OfType<GameUserItem>();

    public static void Write(int[] counts, IEnumerable<GameUserItem> timed)
    {
        Counts.Set(counts);
        string[] entries = [.. timed.Where(entry => entry.Count > 0).Select(entry => $"{(int)entry.Item}|{entry.Count}|{entry.EndTime:s}")];
        if (entries.Length > 0)
        {
            Timed.Value = string.Join('$', entries);
        }
        else
        {
            Timed.Delete();
        }
    }

    /// <summary>A broken entry is dropped alone. One whose end can't be read has run out, which comes to the same.</summary>
    private static GameUserItem? ParseTimed(string text)
    {
        if (text.Split('|') is [string id, string units, string date]
            && int.TryParse(id, CultureInfo.InvariantCulture, out int item) && ((PurchasedItem)item).IsItem()
            && int.TryParse(units, CultureInfo.InvariantCulture, out int count) && count > 0
            && DateTime.TryParseExact(date, "s", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime end))
        {
            return new GameUserItem((PurchasedItem)item, count, UserItemType.Time, end);
        }

        Log.Warning("A timed item can't be read", ("entry", text));
        return null;
    }
}
