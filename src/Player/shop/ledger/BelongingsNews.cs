namespace Game.Shop;

public enum BelongingsNews
{
    /// <summary>To be heard.</summary>
    CoinsAdded,

    /// <summary>By an item.</summary>
    HeartsFilled,
}
