/*
 * Converts the numbers and birth flags of an unversioned stage into the SpecialDrops and
 * ExtendBirths tables. CompatibleOldStage reads the counts through the given function and hands
 * them to AddRule, directly or by way of AddFloor. It then goes over the whole board, where
 * AddBirths turns each cell's flags into a list of specials.
 */
namespace Game.Board;

/// <summary>Files without a version tell births in numbers and cell flags of their own; they become the rules of today.</summary>
internal static class OldStage
{
    /// <summary>
    /// The order here is the order in which the specials enter a cell's list.
    /// </summary>
    private static readonly (GridFlag Flag, TSpecialBlock Special)[] Births =
    [
        (GridFlag.Birth, TSpecialBlock.Normal),
        (GridFlag.WenXiangBirth, TSpecialBlock.WenXiang),
        (GridFlag.FruitBirth, TSpecialBlock.Nut),
        (GridFlag.TimeBomberBirth, TSpecialBlock.TimeBomb),
        (GridFlag.VirusBirth, TSpecialBlock.Virus),
        (GridFlag.FissionVirusBirth, TSpecialBlock.FissionVirus),
        (GridFlag.SuperVirusBirth, TSpecialBlock.SuperVirus),
        (GridFlag.MilkBirth, TSpecialBlock.Bee),
        (GridFlag.RandomBoxBirth, TSpecialBlock.RandomBox),
    ];

    /// <param name="number">Reads a number of the file by its key.</param>
    public static void CompatibleOldStage(StageData stage, Func<string, int> number)
    {
        stage.MinBeeCount = number("BeeCount");
        AddRule(stage, TSpecialBlock.TimeBomb, number("TimeBombInitCount"), number("TimeBombMinCount"), number("TimeBombCreateSpace"));
        AddFloor(stage, TSpecialBlock.WenXiang, number("WenXiangCount"));
        AddFloor(stage, TSpecialBlock.Virus, number("VirusMinCount"));
        AddFloor(stage, TSpecialBlock.FissionVirus, number("FissionVirusMinCount"));
        AddFloor(stage, TSpecialBlock.SuperVirus, number("SuperVirusMinCount"));
        AddRule(stage, TSpecialBlock.RandomBox, number("GenRandBoxMinCount"), number("GenRandBoxMinCount"), number("GenRandBoxInterval"));
        AddFloor(stage, TSpecialBlock.Bee, stage.MinBeeCount);
        // Nut rules are read only for a nut stage, and they alone pass a maximum; elsewhere
        // maxCount stays 0.
        if (stage.IsNutStage())
        {
            AddRule(stage, TSpecialBlock.Nut, number("NutInitCount"), number("NutMinCount"), number("NutStep"), number("NutMaxCount"));
        }

        foreach (Position cell in PlayRange.Whole)
        {
            AddBirths(stage, cell);
        }
    }

    /// <summary>
    /// A floor starts with as many as it keeps: a count of 2 gives initNum 2, minCount 2 and
    /// dropSpace 0.
    /// </summary>
    private static void AddFloor(StageData stage, TSpecialBlock special, int count) => AddRule(stage, special, count, count, 0);

    private static void AddRule(StageData stage, TSpecialBlock special, int initNum, int minCount, int dropSpace, int maxCount = 0)
    {
        // When no number is above 0, no rule is made. TryAdd leaves a rule that the stage already
        // has for this special as it is.
        if (initNum > 0 || minCount > 0 || dropSpace > 0 || maxCount > 0)
        {
            stage.SpecialDrops.TryAdd(special, new SpecialEditorDropConfig
            {
                initNum = initNum,
                minCount = minCount,
                dropSpace = dropSpace,
                maxCount = maxCount,
            });
        }
    }

    private static void AddBirths(StageData stage, Position cell)
    {
        foreach ((GridFlag flag, TSpecialBlock special) in Births)
        {
            // The ref points at the cell's slot, so the assignment below stores the longer array
            // in the stage. The slot may be null and stays so without a matching flag; a special
            // already listed isn't added twice.
            ref TSpecialBlock[]? births = ref stage.ExtendBirths[cell.ToInt()];
            if (stage.CheckFlag(cell, flag) && Array.IndexOf(births ?? [], special) < 0)
            {
                births = [.. births ?? [], special];
            }
        }
    }
}
