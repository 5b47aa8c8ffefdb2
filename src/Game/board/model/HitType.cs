namespace Game.Board;

/// <summary>What last hit a piece or a cell.</summary>
public enum HitType
{
    None,
    Match,
    LineBomb,
    Bomb,
    Rainbow,
    Item,
    FlyBomb,
}
