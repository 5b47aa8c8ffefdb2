namespace Game.Board;

/// <summary>Flying bombs choose what is worth hitting, fly there, and act where they land.</summary>
internal sealed class FlyBombs(GameArea area) : BoardRule(area)
{
    /// <summary>Launches one, carrying a special or not; carrying a flying bomb, three.</summary>
    public void StartFlyBomb(Position startPos, int delay, TSpecialBlock flySpecial, TBlockColor specialColor) => throw new NotImplementedException();

    /// <summary>Its flight is over.</summary>
    public void Land(Position target, TSpecialBlock carried) => throw new NotImplementedException();
}
