namespace Game.Board;

/// <summary>Finds lines and shapes of one colour, and the special that each earns. Changes nothing.</summary>
internal sealed class MatchFinder(GameArea area) : BoardRule(area)
{
    /// <summary>The colour that counts for matching; None outside the board and for what can't match now.</summary>
    public TBlockColor GetBlockColor(Position cell) => throw new NotImplementedException();

    /// <summary>Whether the piece stands in a line of three.</summary>
    public bool IsHaveLine(Position cell) => throw new NotImplementedException();

    /// <summary>Whether the piece is part of a match, and of which. The match is filled either way.</summary>
    public bool CheckEatLine(Position cell, Match match) => throw new NotImplementedException();
}
