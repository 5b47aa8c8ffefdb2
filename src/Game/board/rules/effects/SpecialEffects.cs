namespace Game.Board;

/// <summary>What specials do to other cells: each only has cells eaten, later the farther they are.</summary>
internal sealed class SpecialEffects(GameArea area) : BoardRule(area)
{
    /// <summary>Eats the cells from the next one on, until incense stops it.</summary>
    public void EatDirLine(Position startPos, int startDelay, int intervalTime, TDirection dir, bool onlyChangeGridOnce) => throw new NotImplementedException();

    /// <summary>Eats the row, the column or both; with extraEat three of them.</summary>
    public void EatALLDirLine(Position startPos, bool extraEat, int startDelay, int intervalTime, bool rows, bool columns) => throw new NotImplementedException();

    /// <summary>Eats a diamond around the cell, the cell included.</summary>
    public void BombExplode(Position cell, int eatRange, int impactRange, int delay, bool onlyChangeGridOnce) => throw new NotImplementedException();

    /// <summary>Lines in all eight directions.</summary>
    public void BigXBomb(Position cell, bool onlyChangeGridOnce) => throw new NotImplementedException();

    /// <summary>The rainbow: eats a colour, or with None everything. By a swap it goes on as a timed effect.</summary>
    public void EatAColor(TBlockColor color, Position startPos, bool bExchange, int delay) => throw new NotImplementedException();

    /// <summary>A flame on its torch burns the board, as a timed effect.</summary>
    public void EatAllByFlame(LogicBlock flame) => throw new NotImplementedException();
}
