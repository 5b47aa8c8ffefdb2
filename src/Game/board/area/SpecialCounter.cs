namespace Game.Board;

/// <summary>What the births of one special go by.</summary>
public struct SpecialCounter
{
    /// <summary>Pieces of this kind on the board. Start number, minimum and maximum of a birth rule are judged by it.</summary>
    public int currentCount;

    /// <summary>Steps left when the present window started; 0 = not yet set.</summary>
    public int lastDropStep;

    /// <summary>Born in the present window.</summary>
    public int spaceCount;

    /// <summary>The last chance gave an obstacle: the next one is passed over.</summary>
    public bool genLastTime;

    /// <summary>Nuts of each kind on the board.</summary>
    public int nut1;
    public int nut2;
}
