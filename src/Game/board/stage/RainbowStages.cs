namespace Game.Board;

/// <summary>Where the rainbow booster can be taken along: not into a few stages that it would solve.</summary>
public static class RainbowStages
{
    private static readonly int[] Without = [9, 95, 122, 174, 242, 253, 271, 285, 310, 409];

    /// <param name="number">What the stage was loaded under; riddles and festivals have numbers too.</param>
    public static bool Allow(int number) => !Without.Contains(number);
}
