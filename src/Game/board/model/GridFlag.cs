namespace Game.Board;

/// <summary>The properties of a cell, of which <see cref="CellLayers"/> tells more. A cell without any flag is a hole in the board.</summary>
[Flags]
public enum GridFlag : long
{
    None = 0,

    /// <summary>Holds a piece.</summary>
    GenerateCap = 1L << 0,
    Jelly = 1L << 1,
    JellyDouble = 1L << 2,
    Birth = 1L << 3,

    /// <summary>Belongs to the board, but takes no piece for now.</summary>
    NotGenerateCap = 1L << 4,
    Stone = 1L << 5,
    Cage = 1L << 6,
    Chocolate = 1L << 7,
    FruitExit = 1L << 8,
    Portal = 1L << 9,
    PortalStart = 1L << 10,
    PortalEnd = 1L << 11,
    BigBlock = 1L << 12,
    Stone2 = 1L << 13,
    FruitBirth = 1L << 14,
    Stone3 = 1L << 15,
    Stone4 = 1L << 16,
    Stone5 = 1L << 17,
    Stone6 = 1L << 18,
    ChocolateMachine = 1L << 19,
    WenXiangBirth = 1L << 20,
    TimeBomberBirth = 1L << 21,
    MilkBirth = 1L << 22,
    RandomBoxBirth = 1L << 23,
    Flower = 1L << 24,
    VirusBirth = 1L << 25,
    FissionVirusBirth = 1L << 26,
    SuperVirusBirth = 1L << 27,
    JetBottle = 1L << 28,
    ExtendBirth = 1L << 29,
    TreasureBox = 1L << 30,
    FishBirth = 1L << 31,
    RoundDoor = 1L << 32,
    Torch = 1L << 33,

    AnyJelly = Jelly | JellyDouble,
    AnyStone = Stone | Stone2 | Stone3 | Stone4 | Stone5 | Stone6,
}
