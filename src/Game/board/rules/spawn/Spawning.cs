namespace Game.Board;

/// <summary>Decides what a new piece is: a nut, one of the stage's specials, or a plain colour.</summary>
internal sealed class Spawning(GameArea area) : BoardRule(area)
{
    private const int FirstStageWithOwnBirths = 181;

    private readonly SpecialBirths _births = new(area);

    /// <summary>Makes the piece of an empty cell and counts it in. False only when no colour avoids a line; the piece then stays.</summary>
    /// <param name="birthY">The row of the birth point that feeds the cell; -1 while the board is set up.</param>
    public bool CreateBlock(Position cell, int birthY, bool avoidLine)
    {
        TSpecialBlock special = ChooseSpecial(cell, birthY, avoidLine, out int nutIndex);
        bool hasColor = SepcialDropConfig.Of(special).hasColor;
        TBlockColor color = hasColor ? GetRandomColor() : TBlockColor.None;

        LogicBlock block = Area.PutNewBlock(cell);
        if (special is TSpecialBlock.Virus or TSpecialBlock.FissionVirus)
        {
            block.saveColor = GetRandomColor();
        }

        block.TimeBombCountDown = special == TSpecialBlock.TimeBomb ? Area.Loaded.TimeBombCountDown : 0;
        block.Become(special, color, nutIndex);
        bool avoided = !avoidLine || AvoidLine(block);
        Area.Counters.CountIn(block);
        Lock(block);
        return avoided;
    }

    /// <summary>Makes a certain piece in an empty cell, in place of what was there.</summary>
    public LogicBlock Make(Position cell, TSpecialBlock special, TBlockColor color, SpecialOrigin origin)
    {
        LogicBlock block = Area.PutNewBlock(cell);
        block.Become(special, color);
        Area.Counters.CountIn(block);
        Listener.SpecialMade(block, origin);
        return block;
    }

    /// <summary>Whether the stage lets the special be born wherever a column is refilled.</summary>
    public static bool IsBornAnywhere(StageData stage, TSpecialBlock special) =>
        stage.LoadedStageNum < FirstStageWithOwnBirths
            && special is TSpecialBlock.WenXiang or TSpecialBlock.TimeBomb or TSpecialBlock.RandomBox or TSpecialBlock.Bee;

    /// <summary>A colour of the stage, by the board's own chance.</summary>
    public TBlockColor GetRandomColor() => (TBlockColor)(Area.GameSeed.Next() % Playing.ColorCount + 1);

    /// <summary>The next colour of the stage, the first after the last.</summary>
    public TBlockColor GetNextColor(TBlockColor color) => (TBlockColor)((int)color % Playing.ColorCount + 1);

    /// <summary>The goal kind of a nut that the stage itself places: the first still wanted, without a draw.</summary>
    public int ChooseNut() => _births.ChooseNut(byChance: false);

    /// <summary>Holds a piece that stands under a cage, in a box or behind a closed door.</summary>
    public void Lock(LogicBlock block)
    {
        block.InitLockState(Playing.GridData[block.Cell]);
        if (Area.IsClosedDoor(block.Cell))
        {
            block.CurState = BlockState.Locked;
        }
    }

    private TSpecialBlock ChooseSpecial(Position cell, int birthY, bool avoidLine, out int nutIndex)
    {
        nutIndex = 0;
        if (Playing.CheckBirth(cell.x, cell.y, TSpecialBlock.Nut) && Playing.CheckDropAble(cell.x, cell.y) && _births.Gen(TSpecialBlock.Nut, out nutIndex))
        {
            return TSpecialBlock.Nut;
        }

        if (avoidLine || Playing.SpecialDrops.Count == 0 || Area.Goals.IsStageFinish())
        {
            return TSpecialBlock.Normal;
        }

        foreach (TSpecialBlock special in GameUitil.SpecialDropPrioritylevel)
        {
            if (MayBeBorn(special, cell.x, birthY) && _births.Gen(special, out _))
            {
                Area.Counters.GetSpecialCounter(special).genLastTime = !GameUitil.IsBomb(special);
                return special;
            }
        }

        return TSpecialBlock.Normal;
    }

    private bool MayBeBorn(TSpecialBlock special, int x, int birthY) =>
        Playing.CheckBirth(x, birthY, special) || IsBornAnywhere(Playing, special);

    private bool AvoidLine(LogicBlock block)
    {
        for (int i = 0; i < Playing.ColorCount; i++)
        {
            if (!Area.MatchFinder.IsHaveLine(block.Cell))
            {
                return true;
            }

            block.Recolor(GetNextColor(block.color));
        }

        return false;
    }
}
