namespace Game.Board;

/// <summary>Deals the pieces anew until there is a move.</summary>
internal sealed class Reshuffle(GameArea area) : BoardRule(area)
{
    /// <summary>One try. A line that it can't avoid is eaten on the return to play.</summary>
    public bool AutoResort() => throw new NotImplementedException();
}
