namespace Game.Board;

/// <summary>Carries a match out.</summary>
internal sealed class Matches(GameArea area) : BoardRule(area)
{
    /// <summary>Eats the match at a cell, and makes the special it earns; false when there is none.</summary>
    public bool EatLine(Position cell) => throw new NotImplementedException();

    /// <summary>Eats whatever lies matched anywhere, after effects and reshuffles that don't follow the rules of swapping.</summary>
    public bool EatAllLines() => throw new NotImplementedException();
}
