using Foundation;

namespace Game.Modes;

/// <summary>The five stages of a day. They follow from the date alone, so all players get the same.</summary>
public static class DayStages
{
    /// <summary>Stage k comes from pool k, and none comes twice.</summary>
    /// <returns>Fewer where a pool has nothing left to draw.</returns>
    public static List<int> Draw(DateTime day, IEnumerable<int[]> pools)
    {
        List<int> drawn = [];
        foreach (int[] pool in pools.TakeWhile(pool => pool.Except(drawn).Any()))
        {
            drawn.Add(GetChallengeStage(new MyRandom(day.DayOfYear + day.Year + day.Month), pool, drawn));
        }

        return drawn;
    }

    private static int GetChallengeStage(MyRandom seed, int[] pool, List<int> drawn)
    {
        int stage;
        do
        {
            stage = seed.Pick(pool);
        }
        while (drawn.Contains(stage));
        return stage;
    }
}
