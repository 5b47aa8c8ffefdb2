using System.Collections.Immutable;

namespace Game.Board;

/// <summary>Conversions between the small vocabularies of the board, and its fixed orders.</summary>
public static class GameUitil
{
    /// <summary>The order in which specials are tried at a birth, and counted.</summary>
    public static readonly ImmutableArray<TSpecialBlock> SpecialDropPrioritylevel =
    [
        TSpecialBlock.ColorBubble, TSpecialBlock.Bee, TSpecialBlock.Syrup, TSpecialBlock.TimeBomb, TSpecialBlock.Virus,
        TSpecialBlock.FissionVirus, TSpecialBlock.SuperVirus, TSpecialBlock.WenXiang, TSpecialBlock.RandomBox,
        TSpecialBlock.RandomItemBox, TSpecialBlock.EatLineDir0, TSpecialBlock.EatLineDir1, TSpecialBlock.Bomb,
        TSpecialBlock.XBomb, TSpecialBlock.FlyBomb, TSpecialBlock.Rainbow, TSpecialBlock.Key, TSpecialBlock.Flame,
    ];

    /// <summary>The layers of a cell that can be goals, in the order in which they are looked at.</summary>
    public static readonly ImmutableArray<GridFlag> IndirectionEatGridFlag =
        [.. CellLayers.All.Where(static layer => layer.IndirectionEat).Select(static layer => layer.Flag)];

    /// <summary>The ways to the side neighbours, in the order in which every rule tries them.</summary>
    public static readonly ImmutableArray<TDirection> Around =
        [TDirection.EDir_Up, TDirection.EDir_Right, TDirection.EDir_Down, TDirection.EDir_Left];

    /// <summary>The key under which a special counts. Cross bombs have none, though a goal of that name exists.</summary>
    public static TBlockColor GetBlockColor(TSpecialBlock special) => special switch
    {
        < 0 or >= TSpecialBlock.Max or TSpecialBlock.XBomb => TBlockColor.None,
        TSpecialBlock.RandomBox => TBlockColor.RandomBox,
        TSpecialBlock.Bee => TBlockColor.Bee,
        TSpecialBlock.Syrup => TBlockColor.Syrup,
        TSpecialBlock.Nut => TBlockColor.Nut1,
        _ => SepcialDropConfig.Of(special).goal,
    };

    /// <summary>The goal that one layer of a cell counts for.</summary>
    public static TBlockColor GetColorByGridFlag(GridFlag flag, int gridId, StageData? stage) => flag switch
    {
        GridFlag.Jelly or GridFlag.JellyDouble when stage is { MinBeeCount: > 0 } => TBlockColor.Bee,
        GridFlag.BigBlock => stage is not null && stage.BigGridsMap.TryGetValue(gridId, out int id) ? TBlockColor.BigGrid1 + id : TBlockColor.None,
        _ => CellLayers.Of(flag).Goal,
    };

    public static TDirection GetDirFromPos(Position from, Position to)
    {
        if (to.x == from.x && to.y != from.y)
        {
            return to.y > from.y ? TDirection.EDir_Down : TDirection.EDir_Up;
        }

        if (to.y == from.y && to.x != from.x)
        {
            return to.x > from.x ? TDirection.EDir_Right : TDirection.EDir_Left;
        }

        if (to.x > from.x)
        {
            return to.y > from.y ? TDirection.EDir_DownRight : TDirection.EDir_UpRight;
        }

        return to.y > from.y ? TDirection.EDir_LeftDown : TDirection.EDir_LeftUp;
    }

    /// <summary>Whether the special goes off over other cells when it is eaten.</summary>
    public static bool IsBomb(TSpecialBlock special) =>
        special is TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1 or TSpecialBlock.XBomb
            or TSpecialBlock.Bomb or TSpecialBlock.Rainbow or TSpecialBlock.FlyBomb;

    public static bool IsVirus(TSpecialBlock special) =>
        special is TSpecialBlock.Virus or TSpecialBlock.FissionVirus or TSpecialBlock.SuperVirus;

    /// <summary>Whether the colour is one of the six that pieces match by.</summary>
    public static bool IsPlainColor(TBlockColor color) => color is >= TBlockColor.Purple and <= TBlockColor.Cyan;
}
