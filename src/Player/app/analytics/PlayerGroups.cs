/*
 * Sorts a coin count or a stage number into a named band, with fixed names for some bands and
 * Range for those of equal width.
 */
namespace Game.App;

/// <summary>The names of the groups into which the records divide players.</summary>
public static class PlayerGroups
{
    public static string OfCoins(int coins) => coins switch
    {
        0 => "Coins0",
        >= 1 and <= 90 => "Coins1-89",
        >= 91 and <= 150 => "Coins90-150",
        >= 151 and <= 900 => Range("Coins", coins, 50),
        >= 901 and <= 1000 => "Coins901-1000",
        >= 1001 and <= 3000 => Range("Coins", coins, 500),
        _ => "Coins3001-99999",
    };

    /// <summary>Nothing beyond the last group.</summary>
    public static string? OfStages(int stages) => stages switch
    {
        >= 1 and <= 40 => Range("Stage", stages, 20),
        >= 641 and <= 680 => "Stage641-720",
        >= 681 and <= 760 => "Stage721-760",
        >= 41 and <= 1320 => Range("Stage", stages, 40),
        _ => null,
    };

    private static string Range(string of, int number, int step)
    {
        // Rounds up to a multiple of step, so a multiple closes its own band: with step 50, both
        // 151 and 200 give 151-200, and 201 gives 201-250.
        int last = (number + step - 1) / step * step;
        return $"{of}{last - step + 1}-{last}";
    }
}
