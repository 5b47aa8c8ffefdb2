using System.Globalization;
using Foundation;
using Game.Shop;

namespace Tools.Soak;

/// <summary>What a line "grant" or "spend" of the log says about one thing that the save counts.</summary>
/// <param name="What"><see cref="Coins"/>, <see cref="PetPoints"/> or the name of a <see cref="PurchasedItem"/>.</param>
/// <param name="Change">Below 0 for what is spent.</param>
public sealed record Booking(string What, long Change, string Reason)
{
    public const string Coins = "coins";
    public const string PetPoints = "pet points";

    /// <summary>Nothing for other lines, and for hearts and free time, which come and go with the clock.</summary>
    public static IEnumerable<Booking> Read(LogEntry entry)
    {
        if (entry is not { Event: "grant" or "spend", Values: [(_, string reason), (_, string goods)] })
        {
            yield break;
        }

        foreach (string one in goods.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            if (Count(one.Split(':', '-')) is var (what, count))
            {
                yield return new Booking(what, entry.Event == "grant" ? count : -count, reason);
            }
        }
    }

    private static (string What, long Count)? Count(string[] words) => words switch
    {
        ["gold", string count] => (Coins, Number(count)),
        ["petpoint", string count] => (PetPoints, Number(count)),
        ["item", string id, string count, .. string[] limit] => (PurchasedItem)Number(id) switch
        {
            PurchasedItem.Item_InfiniteHeart => null,
            PurchasedItem.ItemPreGame_AddEatColor when limit.Length > 0 => null,
            var item => (item.ToString(), Number(count)),
        },
        _ => null,
    };

    private static long Number(string word) => long.Parse(word, CultureInfo.InvariantCulture);
}
