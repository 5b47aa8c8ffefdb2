/*
 * Holds each area of a journey's diary against fixed limits on coins, waiting at the gate and
 * windows at the start of a visit. Complaints yields a sentence for each limit broken, so one area
 * can appear several times, and an empty result means that all limits were kept.
 */
namespace Tools.Soak;

/// <summary>What we demand of the game's tables, judged by a journey.</summary>
public static class Verdict
{
    private const int MostPricesHeld = 20;
    private const int MostWindowsAtStart = 3;

    private static readonly TimeSpan LongestAtGate = TimeSpan.FromDays(2);

    public static IEnumerable<string> Complaints(Diary diary)
    {
        // A shortened journey can end on the doorstep of an area.
        foreach (AreaRow area in diary.Areas.Where(area => area.Tries > 0))
        {
            if (area.MostCoins < diary.PriceOfPlayingOn)
            {
                yield return $"In area {area.Number} the coins were never enough to play on.";
            }

            // The limit grows with the price: at a price of 30, 600 coins still pass and 601
            // don't.
            if (area.MostCoins > MostPricesHeld * diary.PriceOfPlayingOn)
            {
                yield return $"In area {area.Number} {area.MostCoins} coins piled up.";
            }

            if (area.AtGate > LongestAtGate)
            {
                yield return $"The gate of area {area.Number} held for {area.AtGate.TotalDays:0.0} days.";
            }

            if (area.WorstOpening.Count > MostWindowsAtStart)
            {
                yield return $"In area {area.Number} a visit began with {string.Join(", ", area.WorstOpening)}.";
            }
        }
    }
}
