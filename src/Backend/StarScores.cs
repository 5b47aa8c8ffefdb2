namespace Backend;

/// <summary>
/// The scores for one, two and three stars, around which the made-up players score. Both are asked on the
/// thread that answers, and only when a board or a room is.
/// </summary>
/// <param name="OfStage">By a board's tag ("Stage" or "Riddle") and number; nothing where there is no such stage.</param>
/// <param name="OfChallenge">Of each of a day's stages, in the order in which they are played.</param>
public sealed record StarScores(Func<string, int, IReadOnlyList<int>?> OfStage, Func<DateOnly, IReadOnlyList<IReadOnlyList<int>>> OfChallenge)
{
    /// <summary>Boards and rooms then hold real players only.</summary>
    public static StarScores None { get; } = new((_, _) => null, _ => []);
}
