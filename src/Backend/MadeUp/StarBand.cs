namespace Backend;

/// <summary>Turns a stage's three star scores into scores that a person might have made.</summary>
internal static class StarBand
{
    private const float BeyondThreeStars = 1.35f;
    private const int Highest = 1_000_000;

    /// <summary>The score at a share, 0 to 1, of the way from these stars to the next. No stars is a stage that was lost.</summary>
    public static int Score(IReadOnlyList<int> starScores, int stars, float share)
    {
        int from = stars == 0 ? starScores[0] / 30 * 10 : starScores[stars - 1];
        float to = stars switch
        {
            0 => starScores[1],
            3 => from * BeyondThreeStars,
            _ => starScores[stars] - 1,
        };
        return Math.Clamp(from + (int)((to - from) * share) / 10 * 10, 1, Highest);
    }
}
