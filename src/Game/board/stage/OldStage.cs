namespace Game.Board;

/// <summary>Files without a version tell births in numbers and cell flags of their own; they become the rules of today.</summary>
internal static class OldStage
{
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

    public static void ReadNumbers(StageData stage, Func<string, int> number)
    {
        stage.WenXiangCount = number("WenXiangCount");
        stage.VirusMinCount = number("VirusMinCount");
        stage.FissionVirusMinCount = number("FissionVirusMinCount");
        stage.SuperVirusMinCount = number("SuperVirusMinCount");
        stage.MinBeeCount = number("BeeCount");
        stage.NutInitCount = number("NutInitCount");
        stage.NutMaxCount = number("NutMaxCount");
        stage.NutMinCount = number("NutMinCount");
        stage.NutStep = number("NutStep");
        stage.IsStoryStage = number("StoryStage");
        stage.TimeBombMinCount = number("TimeBombMinCount");
        stage.TimeBombCreateSpace = number("TimeBombCreateSpace");
        stage.TimeBombInitCount = number("TimeBombInitCount");
        stage.GenRandBoxInterval = number("GenRandBoxInterval");
        stage.GenRandBoxMinCount = number("GenRandBoxMinCount");
    }

    public static void Convert(StageData stage)
    {
        AddRule(stage, TSpecialBlock.TimeBomb, stage.TimeBombInitCount, stage.TimeBombMinCount, stage.TimeBombCreateSpace);
        AddFloor(stage, TSpecialBlock.WenXiang, stage.WenXiangCount);
        AddFloor(stage, TSpecialBlock.Virus, stage.VirusMinCount);
        AddFloor(stage, TSpecialBlock.FissionVirus, stage.FissionVirusMinCount);
        AddFloor(stage, TSpecialBlock.SuperVirus, stage.SuperVirusMinCount);
        AddRule(stage, TSpecialBlock.RandomBox, stage.GenRandBoxMinCount, stage.GenRandBoxMinCount, stage.GenRandBoxInterval);
        AddFloor(stage, TSpecialBlock.Bee, stage.MinBeeCount);
        if (stage.Nut1Count > 0 || stage.Nut2Count > 0)
        {
            AddRule(stage, TSpecialBlock.Nut, stage.NutInitCount, stage.NutMinCount, stage.NutStep, stage.NutMaxCount);
        }

        for (int x = 0; x < GameArea.BlockCountX; x++)
        {
            for (int y = 0; y < GameArea.BlockCountY; y++)
            {
                AddBirths(stage, x, y);
            }
        }
    }

    private static void AddFloor(StageData stage, TSpecialBlock special, int count) => AddRule(stage, special, count, count, 0);

    private static void AddRule(StageData stage, TSpecialBlock special, int initNum, int minCount, int dropSpace, int maxCount = 0)
    {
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

    private static void AddBirths(StageData stage, int x, int y)
    {
        foreach ((GridFlag flag, TSpecialBlock special) in Births)
        {
            ref TSpecialBlock[]? births = ref stage.ExtendBirths[Position.ToInt(x, y)];
            if (stage.CheckFlag(x, y, flag) && Array.IndexOf(births ?? [], special) < 0)
            {
                births = [.. births ?? [], special];
            }
        }
    }
}
