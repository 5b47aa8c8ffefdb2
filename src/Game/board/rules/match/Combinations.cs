namespace Game.Board;

/// <summary>Two specials swapped together, or a rainbow with a colour.</summary>
internal sealed class Combinations(GameArea area) : BoardRule(area)
{
    /// <summary>Sets the combination off; false when the two make none.</summary>
    public bool Combine(Position p0, Position p1) => throw new NotImplementedException();
}
