using System.Collections.Immutable;
using Foundation;

namespace Game.Board;

/// <summary>
/// One stage as its file tells it. The same record serves as the working copy of a running game, which
/// takes layers off its grid and counts its goals up from 0.
/// </summary>
public sealed class StageData
{
    public const int GoalSlots = 4;
    public const int BirthSlots = 100;
    public const int MostColors = 7;

    /// <summary>0 marks a file of the old format.</summary>
    public int version { get; set; } = 1;

    public int IsStoryStage { get; set; }

    public int NeedStarToUnlock { get; set; }

    public int NeedCoinsToUnlock { get; set; }

    public string? StoryName { get; set; }

    public string? StoryDiscribe { get; set; }

    /// <summary>Steps as the file has them, the same for every player; in a running game, the steps left.</summary>
    public int StepLimit { get; set; }

    /// <summary>New pieces take the colours 1 to this.</summary>
    public int ColorCount { get; set; } = MostColors;

    /// <summary>0 = every game gets a new one.</summary>
    public int Seed { get; set; }

    /// <summary>Above 0, jelly counts for a bee goal.</summary>
    public int MinBeeCount { get; set; }

    public int TimeBombCountDown { get; set; }

    /// <summary>Pairs of outcome and weight; none = every outcome alike.</summary>
    public int[]? RandBoxConfig { get; set; }

    /// <summary>1: start colours and petals come from the file.</summary>
    public int UseColorArray { get; set; }

    public int DisableFTUE { get; set; }

    public int ChocolateMachineCount { get; private set; }

    /// <summary>The item that an item box gives.</summary>
    public int RandItemID { get; set; } = 5;

    public string? fileName { get; set; }

    public int JellyCount { get; private set; }

    public int SelfGrowBlockCount { get; private set; }

    public int StoneCount { get; set; }

    public int CollectNutCount { get; private set; }

    /// <summary>Some goal asks for more than plain colours.</summary>
    public bool HasSpecialCollect => CollectColors.Any(color => color >= TBlockColor.NotInUse);

    public int[] StarScore { get; } = new int[3];

    /// <summary>The flags of every cell.</summary>
    public CellGrid<GridFlag> GridData { get; } = new();

    public TSpecialBlock[] CollectSpecial { get; } = new TSpecialBlock[GoalSlots];

    public TBlockColor[] CollectColors { get; } = new TBlockColor[GoalSlots];

    public int[] CollectCount { get; } = new int[GoalSlots];

    public int LoadedStageNum { get; set; } = -1;

    /// <summary>Cell → the three colours of its petals.</summary>
    public OrderedDictionary<int, int[]> Flowers { get; } = [];

    /// <summary>Cell → colour.</summary>
    public OrderedDictionary<int, int> JetBottles { get; } = [];

    /// <summary>Cell → hits.</summary>
    public OrderedDictionary<int, int> TreasureBoxes { get; } = [];

    /// <summary>Cell → flying bombs it gives.</summary>
    public OrderedDictionary<int, int> FishBirths { get; } = [];

    /// <summary>Cell → open (0 or 1), turns open, turns closed.</summary>
    public OrderedDictionary<int, int[]> RoundDoors { get; } = [];

    /// <summary>Cell → turns in the present state, 0, 0.</summary>
    public OrderedDictionary<int, int[]> DoorsData { get; } = [];

    /// <summary>By cell key: the specials born there, or null.</summary>
    public TSpecialBlock[]?[] ExtendBirths { get; } = new TSpecialBlock[]?[BirthSlots];

    /// <summary>Anchor cell → kind of big block.</summary>
    public OrderedDictionary<int, int> BigGridsMap { get; } = [];

    public OrderedDictionary<int, Portal> PortalToMap { get; } = [];

    public OrderedDictionary<int, Portal> PortalFromMap { get; } = [];

    public OrderedDictionary<int, Portal> TransporterToMap { get; } = [];

    public OrderedDictionary<int, Portal> TransporterFromMap { get; } = [];

    /// <summary>Cell → special that stands there at the start.</summary>
    public OrderedDictionary<int, TSpecialBlock> SpecialBlock { get; } = [];

    /// <summary>Cell → countdown of the time bomb that stands there at the start; or 1 or 2, the goal that a nut is for.</summary>
    public OrderedDictionary<int, int> SpecialBlockNum { get; } = [];

    /// <summary>Cell → colour at the start.</summary>
    public OrderedDictionary<int, int> ColorArray { get; } = [];

    /// <summary>Cell → its sides that carry a rope.</summary>
    public OrderedDictionary<int, ImmutableArray<TDirection>> Ropes { get; } = [];

    public OrderedDictionary<TSpecialBlock, SpecialEditorDropConfig> SpecialDrops { get; } = [];

    public OrderedDictionary<TSpecialBlock, AreaGenConfig> SpecialAreaGenTypes { get; } = [];

    /// <summary>Only in the snapshot of an undo: the pieces with which the board opens, whatever else the stage says.</summary>
    public ImmutableList<StandingPiece>? StandingPieces { get; set; }

    public bool CheckFlag(int x, int y, GridFlag flag) => (GridData[x, y] & flag) != 0;

    public bool CheckFlag(Position cell, GridFlag flag) => CheckFlag(cell.x, cell.y, flag);

    public void AddFlag(Position cell, GridFlag flag) => GridData[cell] |= flag;

    public void ClearFlag(Position cell, GridFlag flag) => GridData[cell] &= ~flag;

    /// <summary>How many cells have the flag.</summary>
    public int Count(GridFlag flag)
    {
        int count = 0;
        foreach (Position cell in PlayRange.Whole)
        {
            count += CheckFlag(cell, flag) ? 1 : 0;
        }

        return count;
    }

    /// <summary>Whether the cell takes part in falling and refill.</summary>
    public bool CheckDropAble(int x, int y) => !CheckFlag(x, y, CellLayers.NotDropAble);

    public bool CheckBirth(int x, int y, TSpecialBlock special) =>
        ExtendBirths[Position.ToInt(x, y)] is { } births && Array.IndexOf(births, special) >= 0;

    public bool HasBirth(int x, int y) => ExtendBirths[Position.ToInt(x, y)] is { Length: > 0 };

    public bool HasRopes(Position cell, TDirection side) =>
        Ropes.Count > 0 && Ropes.TryGetValue(cell.ToInt(), out ImmutableArray<TDirection> sides) && sides.Contains(side);

    public SpecialEditorDropConfig? GetSpecialDrop(TSpecialBlock special) => SpecialDrops.GetValueOrDefault(special);

    public bool IsNutStage() => CollectNutCount > 0;

    public int CalcChocoCount() => SelfGrowBlockCount = CountOf(TBlockColor.SelfGrowBlock);

    public int CalcChocolateMachineCount() => ChocolateMachineCount = Count(GridFlag.ChocolateMachine);

    public int CalcStoneCount() => StoneCount = CountOf(TBlockColor.Stone);

    /// <summary>How many of a goal the layers of all cells hold together.</summary>
    public int CountOf(TBlockColor goal)
    {
        int count = 0;
        foreach (CellLayer layer in CellLayers.All)
        {
            count += layer.Goal == goal && layer.GoalCount > 0 ? layer.GoalCount * Count(layer.Flag) : 0;
        }

        return count;
    }

    public void RefreshJellyCount()
    {
        JellyCount = CountOf(TBlockColor.Jelly);
        foreach (Position cell in PlayRange.Whole)
        {
            if ((GridData[cell] & GridFlag.AnyJelly) == GridFlag.AnyJelly)
            {
                Log.Error($"Jelly overlap on {cell.x} {cell.y} in stage{LoadedStageNum}");
            }
        }
    }

    /// <summary>Derives every count that follows from the cells and goals.</summary>
    public void RefreshCounts()
    {
        RefreshNutCount();
        RefreshJellyCount();
        CalcChocoCount();
        CalcChocolateMachineCount();
        CalcStoneCount();
    }

    /// <summary>Takes the nut goals from the goal slots.</summary>
    public void RefreshNutCount() => CollectNutCount = Enumerable.Range(0, GoalSlots)
        .Where(slot => CollectColors[slot] is TBlockColor.Nut1 or TBlockColor.Nut2)
        .Sum(slot => CollectCount[slot]);

    /// <summary>Makes this record a copy that shares nothing changeable with the other.</summary>
    public void CopyStageData(StageData data)
    {
        CopyValues(data);
        data.StarScore.CopyTo(StarScore, 0);
        data.CollectSpecial.CopyTo(CollectSpecial, 0);
        data.CollectColors.CopyTo(CollectColors, 0);
        data.CollectCount.CopyTo(CollectCount, 0);
        GridData.CopyFrom(data.GridData);
        for (int i = 0; i < BirthSlots; i++)
        {
            ExtendBirths[i] = Clone(data.ExtendBirths[i]);
        }

        CopyMap(data.Flowers, Flowers, colors => [.. colors]);
        CopyMap(data.JetBottles, JetBottles);
        CopyMap(data.TreasureBoxes, TreasureBoxes);
        CopyMap(data.FishBirths, FishBirths);
        CopyMap(data.RoundDoors, RoundDoors, values => [.. values]);
        CopyMap(data.DoorsData, DoorsData, values => [.. values]);
        CopyMap(data.BigGridsMap, BigGridsMap);
        CopyMap(data.PortalToMap, PortalToMap);
        CopyMap(data.PortalFromMap, PortalFromMap);
        CopyMap(data.TransporterToMap, TransporterToMap);
        CopyMap(data.TransporterFromMap, TransporterFromMap);
        CopyMap(data.SpecialBlock, SpecialBlock);
        CopyMap(data.SpecialBlockNum, SpecialBlockNum);
        CopyMap(data.ColorArray, ColorArray);
        CopyMap(data.Ropes, Ropes);
        CopyMap(data.SpecialDrops, SpecialDrops, rule => rule.Copy());
        CopyMap(data.SpecialAreaGenTypes, SpecialAreaGenTypes);
    }

    public StageData Copy()
    {
        var copy = new StageData();
        copy.CopyStageData(this);
        return copy;
    }

    private static T[]? Clone<T>(T[]? values) => values is null ? null : [.. values];

    /// <param name="copy">For values that can be changed.</param>
    private static void CopyMap<TKey, TValue>(
        OrderedDictionary<TKey, TValue> from, OrderedDictionary<TKey, TValue> to, Func<TValue, TValue>? copy = null)
        where TKey : notnull
    {
        to.Clear();
        foreach ((TKey key, TValue value) in from)
        {
            to.Add(key, copy is null ? value : copy(value));
        }
    }

    private void CopyValues(StageData data)
    {
        version = data.version;
        IsStoryStage = data.IsStoryStage;
        NeedStarToUnlock = data.NeedStarToUnlock;
        NeedCoinsToUnlock = data.NeedCoinsToUnlock;
        StoryName = data.StoryName;
        StoryDiscribe = data.StoryDiscribe;
        StepLimit = data.StepLimit;
        ColorCount = data.ColorCount;
        Seed = data.Seed;
        MinBeeCount = data.MinBeeCount;
        TimeBombCountDown = data.TimeBombCountDown;
        RandBoxConfig = Clone(data.RandBoxConfig);
        UseColorArray = data.UseColorArray;
        DisableFTUE = data.DisableFTUE;
        ChocolateMachineCount = data.ChocolateMachineCount;
        RandItemID = data.RandItemID;
        fileName = data.fileName;
        StandingPieces = data.StandingPieces;
        JellyCount = data.JellyCount;
        SelfGrowBlockCount = data.SelfGrowBlockCount;
        StoneCount = data.StoneCount;
        CollectNutCount = data.CollectNutCount;
        LoadedStageNum = data.LoadedStageNum;
    }
}
