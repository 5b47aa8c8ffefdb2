namespace Game.Board;

/// <summary>
/// Whether a special is born now: by how many stand on the board, by the steps since the last window, and by
/// its ties to other pieces.
/// </summary>
internal sealed class SpecialBirths(GameArea area) : BoardRule(area)
{
    /// <summary>Asks at one chance of birth. A nut is counted only when it is made, after its ties have been asked.</summary>
    /// <param name="nutIndex">The goal that a nut is for.</param>
    public bool Gen(TSpecialBlock special, out int nutIndex)
    {
        nutIndex = 0;
        if (Playing.GetSpecialDrop(special) is not { } config)
        {
            return false;
        }

        ref SpecialCounter counter = ref Area.Counters.GetSpecialCounter(special);
        if (counter.genLastTime)
        {
            counter.genLastTime = false;
            return false;
        }

        return !config.IsEmpty && IsWanted(special, out nutIndex) && StepGen(config, ref counter) && RelationshipGen(config);
    }

    /// <summary>The goal kind for the next nut (1 or 2), drawn when both are short; 0 when none is.</summary>
    public int ChooseNut(bool byChance)
    {
        ref SpecialCounter nuts = ref Area.Counters.GetSpecialCounter(TSpecialBlock.Nut);
        bool first = Missing(TBlockColor.Nut1) > nuts.nut1;
        bool second = Missing(TBlockColor.Nut2) > nuts.nut2;
        return (first, second) switch
        {
            (true, true) => byChance ? Area.GameSeed.Next(1, 3) : 1,
            (true, false) => 1,
            (false, true) => 2,
            _ => 0,
        };
    }

    private bool IsWanted(TSpecialBlock special, out int nutIndex)
    {
        nutIndex = 0;
        switch (special)
        {
            case TSpecialBlock.Key:
                return Playing.Count(GridFlag.TreasureBox) > 0;
            case TSpecialBlock.Nut when Missing(TBlockColor.Nut1) + Missing(TBlockColor.Nut2) <= Area.Counters.GetSpecialCounter(special).currentCount:
                return false;
            case TSpecialBlock.Nut:
                nutIndex = ChooseNut(byChance: true);
                return true;
            default:
                return true;
        }
    }

    private int Missing(TBlockColor nut)
    {
        int slot = Area.Goals.FindColorCollectIndex(nut);
        return slot < 0 ? 0 : Area.Goals.Missing(slot);
    }

    private bool StepGen(SpecialEditorDropConfig config, ref SpecialCounter counter)
    {
        if (counter.currentCount < config.minCount)
        {
            return true;
        }

        bool hasWindows = config.dropSpace >= 1 && (config.maxCount <= 0 || counter.currentCount < config.maxCount);
        if (!hasWindows || counter.lastDropStep - Playing.StepLimit < config.dropSpace)
        {
            return counter.currentCount < config.initNum;
        }

        counter.spaceCount++;
        if (counter.spaceCount >= config.spaceCount)
        {
            counter.spaceCount = 0;
            counter.lastDropStep = Playing.StepLimit;
        }

        return true;
    }

    private bool RelationshipGen(SpecialEditorDropConfig config)
    {
        foreach ((TBlockColor kind, RelationConfig tie) in config.relation)
        {
            GameCounter counter = Area.Counters.GetGameCounter(kind);
            if (tie.destoryCount >= 1 && counter.destoryCount <= tie.destoryCount || tie.leftCount >= 1 && counter.currentCount >= tie.leftCount)
            {
                return false;
            }
        }

        foreach ((TBlockColor kind, RelationConfig tie) in config.relation)
        {
            if (tie.destoryCount >= 1)
            {
                Area.Counters.GetGameCounter(kind).destoryCount = 0;
            }
        }

        return true;
    }
}
