namespace Backend;

/// <summary>Boards and rooms rank by one number, in which stars or stages stand above the score.</summary>
internal static class Ranking
{
    public const int Step = 10_000_000;

    public static int Of(int steps, int score) => steps * Step + score;
}
