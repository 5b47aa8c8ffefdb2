namespace Game.Board;

/// <summary>The boosters of a running game: hammer, colour item and exchange.</summary>
internal sealed class Boosters(GameArea area) : BoardRule(area)
{
    /// <summary>Whether the hammer may hit this cell.</summary>
    public bool CanHammerEat(Position cell) => throw new NotImplementedException();

    /// <summary>Hits one cell; false when there was nothing to hit.</summary>
    public bool HammerEat(Position cell) => throw new NotImplementedException();

    /// <summary>Takes every piece of one colour.</summary>
    public bool ItemEatAColor(TBlockColor color) => throw new NotImplementedException();

    /// <summary>A piece has reached the colour item.</summary>
    public void EatColored(LogicBlock? piece) => throw new NotImplementedException();

    /// <summary>Swaps any two pieces without asking for a match.</summary>
    public bool StartExchange(Position from, Position to) => throw new NotImplementedException();

    /// <summary>The exchange has arrived.</summary>
    public void EndExchange(Position to) => throw new NotImplementedException();
}
