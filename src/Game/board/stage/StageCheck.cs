namespace Game.Board;

/// <summary>Finds what makes a stage unplayable or unfair.</summary>
public static class StageCheck
{
    /// <summary>One sentence for each fault; none for a sound stage.</summary>
    public static IReadOnlyList<string> Check(StageData stage, BoardSettings settings) => throw new NotImplementedException();
}
