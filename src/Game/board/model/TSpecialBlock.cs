namespace Game.Board;

/// <summary>The power that a piece carries.</summary>
public enum TSpecialBlock
{
    Normal,
    ColorBubble,

    /// <summary>Eats its column.</summary>
    EatLineDir0,

    /// <summary>Eats its row.</summary>
    EatLineDir1,
    XBomb,
    Bomb,
    Rainbow,

    /// <summary>Incense: stops line effects.</summary>
    WenXiang,
    TimeBomb,
    RandomBox,
    Bee,
    RandomItemBox,
    Virus,
    FissionVirus,
    SuperVirus,
    Syrup,
    Nut,
    FlyBomb,
    Key,
    Flame,

    /// <summary>The number of specials, not a special.</summary>
    Max,
}
