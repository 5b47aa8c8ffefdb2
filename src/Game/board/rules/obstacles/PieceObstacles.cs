namespace Game.Board;

/// <summary>Obstacles that are pieces: what a hit does to each.</summary>
internal sealed class PieceObstacles(GameArea area) : BoardRule(area)
{
    /// <summary>The eating of a virus, a splitting virus or a random box is over: it becomes something else in place. Its state is Normal again.</summary>
    public void ChangeSkin(LogicBlock piece) => throw new NotImplementedException();

    /// <summary>Dazed by the first hit, gone by the second.</summary>
    public void HitSuperVirus(Position cell, int delay) => throw new NotImplementedException();

    /// <summary>Spreads its area when it is destroyed.</summary>
    public void HitSyrup(Position cell, int delay) => throw new NotImplementedException();

    /// <summary>Gives the stage's item.</summary>
    public void HitRandomItemBox(Position cell) => throw new NotImplementedException();

    /// <summary>Incense breaks.</summary>
    public void HitWenXiang(Position cell) => throw new NotImplementedException();

    /// <summary>A bee leaves jelly.</summary>
    public void HitBee(Position cell) => throw new NotImplementedException();

    /// <summary>A flame will rise at the end of the turn.</summary>
    public void HitFlame(Position cell) => throw new NotImplementedException();

    /// <summary>A plain piece eaten on a fish becomes a flying bomb, while the fish lasts; else it goes.</summary>
    public void HitFishBirth(Position cell) => throw new NotImplementedException();

    /// <summary>A nut leaves through the exit.</summary>
    public void EatNut(Position cell) => throw new NotImplementedException();
}
