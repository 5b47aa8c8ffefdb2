namespace Game.Board;

/// <summary>The layers of cells: what a hit takes off, and what is left open then.</summary>
internal sealed class CellObstacles(GameArea area) : BoardRule(area)
{
    /// <summary>Does nothing on a sealed cell or one without jelly.</summary>
    public void HitJelly(Position cell)
    {
        if (Area.IsSealed(cell) || !Playing.CheckFlag(cell, GridFlag.AnyJelly))
        {
            return;
        }

        bool isDouble = Playing.CheckFlag(cell, GridFlag.JellyDouble);
        Playing.ClearFlag(cell, GridFlag.AnyJelly);
        if (isDouble)
        {
            Playing.AddFlag(cell, GridFlag.Jelly);
        }

        Playing.RefreshJellyCount();
        Area.Scores.EatIceCount++;
        Area.Score.AddScoreToShow(ScorePoints.EatJelly, cell);
        CountHit(JellyGoal(TBlockColor.Syrup, TBlockColor.Bee, TBlockColor.Jelly));
        Area.Goals.TriggerCollect(JellyGoal(TBlockColor.Jelly, TBlockColor.Syrup, TBlockColor.Bee), cell);
        Listener.LayerHit(cell, isDouble ? GridFlag.JellyDouble : GridFlag.Jelly, isDouble ? 1 : 0);
    }

    /// <summary>Frees the piece, which stays.</summary>
    public void HitCage(Position cell) => throw new NotImplementedException();

    /// <summary>One level down.</summary>
    public void HitStone(Position cell) => throw new NotImplementedException();

    /// <summary>Gone, and no chocolate grows this turn.</summary>
    public void HitChocolate(Position cell) => throw new NotImplementedException();

    /// <summary>A wave from around hits a big block once, an effect once for each of its cells.</summary>
    public void HitBigGrid(Position cell, bool fromAround) => throw new NotImplementedException();

    /// <summary>A big block has broken.</summary>
    public void RemoveBigGrid(Position anchor) => throw new NotImplementedException();

    /// <summary>Takes one petal, of the colour beside it or (None) any; true when one went.</summary>
    public bool HitFlower(Position cell, TBlockColor hitColor) => throw new NotImplementedException();

    /// <summary>At its last hit it fires at the end of the turn.</summary>
    public void HitJetBottle(Position cell) => throw new NotImplementedException();

    /// <summary>A key was eaten: one hit on every box.</summary>
    public void HitTreasureBox() => throw new NotImplementedException();

    /// <summary>The first of the three kinds that some goal asks for, or else the last.</summary>
    private TBlockColor JellyGoal(TBlockColor first, TBlockColor second, TBlockColor last) =>
        Area.Goals.FindColorCollectIndex(first) >= 0 ? first : Area.Goals.FindColorCollectIndex(second) >= 0 ? second : last;

    private void CountHit(TBlockColor kind)
    {
        Area.Counters.GetGameCounter(kind).currentCount--;
        Area.Counters.AddDestroyed(kind, 1);
    }
}
