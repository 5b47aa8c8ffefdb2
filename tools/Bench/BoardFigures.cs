namespace Tools.Bench;

/// <summary>How fast the board is: games_ratio and swaps_judged_per_s.</summary>
internal static class BoardFigures
{
    public static void Print() => throw new NotImplementedException();
}
