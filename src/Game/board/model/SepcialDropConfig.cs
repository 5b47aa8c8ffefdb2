namespace Game.Board;

/// <summary>What a piece of one special can do and suffer. The rules ask here instead of naming specials.</summary>
public sealed record SepcialDropConfig
{
    private static readonly SepcialDropConfig[] Rows = MakeRows();

    /// <summary>It carries a colour and can match.</summary>
    public bool hasColor { get; private init; }

    /// <summary>It is hit from neighbouring matches and by effects, not by matching.</summary>
    public bool needIndirectionEat { get; private init; }

    /// <summary>Hits that a fresh piece takes; -1 = never destroyed by hits.</summary>
    public int hitCount { get; private init; } = 1;

    /// <summary>It can be swapped.</summary>
    public bool exchange { get; private init; }

    /// <summary>It may lose more than one layer before the board settles.</summary>
    public bool successionHit { get; private init; }

    /// <summary>Only the effects of specials hurt it.</summary>
    public bool onlyHitByBomb { get; private init; }

    /// <summary>A reshuffle may move it.</summary>
    public bool canRestore { get; private init; }

    /// <summary>When its eating ends it changes in place instead of leaving.</summary>
    public bool changeSkin { get; private init; }

    /// <summary>A special earned on it is made on its own cell.</summary>
    public bool genBombOriginalPlace { get; private init; }

    /// <summary>The goal that counts a piece of it when it goes. None where that counts in another way, or not at all.</summary>
    public TBlockColor goal { get; private init; }

    public static SepcialDropConfig Of(TSpecialBlock special) => Rows[(int)special];

    private static SepcialDropConfig[] MakeRows()
    {
        var matching = new SepcialDropConfig { hasColor = true, exchange = true, successionHit = true };
        SepcialDropConfig bomb = matching with { canRestore = true };
        var hitFromAround = new SepcialDropConfig { needIndirectionEat = true, exchange = true };
        SepcialDropConfig virus = hitFromAround with { exchange = false, changeSkin = true };

        var rows = new SepcialDropConfig[(int)TSpecialBlock.Max];
        rows[(int)TSpecialBlock.Normal] = matching;
        rows[(int)TSpecialBlock.ColorBubble] = matching with { genBombOriginalPlace = true, goal = TBlockColor.ColorBubble };
        rows[(int)TSpecialBlock.EatLineDir0] = bomb with { goal = TBlockColor.LineBomb };
        rows[(int)TSpecialBlock.EatLineDir1] = bomb with { goal = TBlockColor.LineBomb };
        rows[(int)TSpecialBlock.XBomb] = bomb with { goal = TBlockColor.XBomb };
        rows[(int)TSpecialBlock.Bomb] = bomb with { goal = TBlockColor.Bomb };
        rows[(int)TSpecialBlock.Rainbow] = bomb with { hasColor = false, goal = TBlockColor.ColorBomb };
        rows[(int)TSpecialBlock.WenXiang] = hitFromAround with { goal = TBlockColor.WenXiang };
        rows[(int)TSpecialBlock.TimeBomb] = matching with { genBombOriginalPlace = true, goal = TBlockColor.TimeBomb };
        rows[(int)TSpecialBlock.RandomBox] = bomb with { changeSkin = true };
        rows[(int)TSpecialBlock.Bee] = hitFromAround;
        rows[(int)TSpecialBlock.RandomItemBox] = bomb;
        rows[(int)TSpecialBlock.Virus] = virus with { goal = TBlockColor.Virus };
        rows[(int)TSpecialBlock.FissionVirus] = virus with { onlyHitByBomb = true, goal = TBlockColor.FissionVirus };
        rows[(int)TSpecialBlock.SuperVirus] = hitFromAround with { exchange = false, successionHit = true, hitCount = 2, goal = TBlockColor.SuperVirus };
        rows[(int)TSpecialBlock.Syrup] = hitFromAround with { hitCount = 2 };
        rows[(int)TSpecialBlock.Nut] = new SepcialDropConfig { exchange = true, hitCount = -1 };
        rows[(int)TSpecialBlock.FlyBomb] = matching with { goal = TBlockColor.FlyBomb };
        rows[(int)TSpecialBlock.Key] = matching with { successionHit = false };
        rows[(int)TSpecialBlock.Flame] = hitFromAround with { hitCount = -1, goal = TBlockColor.Flame };
        return rows;
    }
}
