/*
 * Wraps the StageData of a running game and forwards each question to it, so callers see its
 * present state. Plain values are read afresh at each call. Lists and maps are wrapped at their
 * first use and the wrapper is kept, which works because StageData fills those collections in
 * place and has no setter for them. A collection that gets a setter there would leave an outdated
 * wrapper here.
 */
using System.Collections.Immutable;

namespace Game.Board;

/// <summary>
/// A stage record of a running game, to look at: it follows the game, and offers no way to change it. What it
/// doesn't tell stands in a <see cref="Copy"/>; hits, petals and doors as they are now in <see cref="GameArea.GetGridData"/>.
/// </summary>
public sealed class ReadOnlyStage
{
    private readonly StageData _stage;

    public ReadOnlyStage(StageData stage) => _stage = stage;

    public string? fileName => _stage.fileName;

    /// <summary>
    /// Shifted for later riddles: the name RiddleLevel30 is loaded as 230, and StageFile.LevelNumOf
    /// turns that back into 30.
    /// </summary>
    public int LoadedStageNum => _stage.LoadedStageNum;

    public int StepLimit => _stage.StepLimit;

    public int ColorCount => _stage.ColorCount;

    public int MinBeeCount => _stage.MinBeeCount;

    public int RandItemID => _stage.RandItemID;

    public int DisableFTUE => _stage.DisableFTUE;

    public int JellyCount => _stage.JellyCount;

    public bool HasSpecialCollect => _stage.HasSpecialCollect;

    public ReadOnlyCellGrid<GridFlag> GridData => new(_stage.GridData);

    /// <summary>
    /// The wrapper looks at the same array, so later changes of the scores show through it, yet it
    /// can't be cast back to an array.
    /// </summary>
    public IReadOnlyList<int> StarScore => field ??= _stage.StarScore.AsReadOnly();

    public IReadOnlyList<TSpecialBlock> CollectSpecial => field ??= _stage.CollectSpecial.AsReadOnly();

    public IReadOnlyList<TBlockColor> CollectColors => field ??= _stage.CollectColors.AsReadOnly();

    public IReadOnlyList<int> CollectCount => field ??= _stage.CollectCount.AsReadOnly();

    public IReadOnlyDictionary<int, int> JetBottles => field ??= Guard(_stage.JetBottles);

    public IReadOnlyDictionary<int, int> TreasureBoxes => field ??= Guard(_stage.TreasureBoxes);

    public IReadOnlyDictionary<int, int> FishBirths => field ??= Guard(_stage.FishBirths);

    public IReadOnlyDictionary<int, int> BigGridsMap => field ??= Guard(_stage.BigGridsMap);

    public IReadOnlyDictionary<int, Portal> PortalToMap => field ??= Guard(_stage.PortalToMap);

    public IReadOnlyDictionary<int, Portal> PortalFromMap => field ??= Guard(_stage.PortalFromMap);

    public IReadOnlyDictionary<int, Portal> TransporterToMap => field ??= Guard(_stage.TransporterToMap);

    public IReadOnlyDictionary<int, Portal> TransporterFromMap => field ??= Guard(_stage.TransporterFromMap);

    public IReadOnlyDictionary<int, ImmutableArray<TDirection>> Ropes => field ??= Guard(_stage.Ropes);

    public IReadOnlyDictionary<TSpecialBlock, AreaGenConfig> SpecialAreaGenTypes => field ??= Guard(_stage.SpecialAreaGenTypes);

    public bool CheckFlag(int x, int y, GridFlag flag) => _stage.CheckFlag(x, y, flag);

    public bool CheckFlag(Position cell, GridFlag flag) => _stage.CheckFlag(cell, flag);

    public int Count(GridFlag flag) => _stage.Count(flag);

    public bool CheckDropAble(int x, int y) => _stage.CheckDropAble(x, y);

    /// <summary>
    /// Answers from ExtendBirths without handing out its arrays, which a caller could change.
    /// </summary>
    public bool CheckBirth(int x, int y, TSpecialBlock special) => _stage.CheckBirth(x, y, special);

    public bool HasBirth(int x, int y) => _stage.HasBirth(x, y);

    public bool HasRopes(Position cell, TDirection side) => _stage.HasRopes(cell, side);

    public bool IsNutStage() => _stage.IsNutStage();

    /// <summary>The whole record, to do with as one likes: it shares nothing that can change.</summary>
    public StageData Copy() => _stage.Copy();

    /// <summary>
    /// Guards the map but not its values, so a map whose values are arrays, such as Flowers or
    /// RoundDoors, would still be open to change through it.
    /// </summary>
    private static IReadOnlyDictionary<TKey, TValue> Guard<TKey, TValue>(IDictionary<TKey, TValue> map)
        where TKey : notnull => map.AsReadOnly();
}
