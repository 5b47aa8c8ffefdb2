using System.Collections.Immutable;
using System.Numerics;

namespace Game.Board;

/// <summary>All layers that a cell can have. Who asks for some of them asks by what they are, so that a new one is never left out.</summary>
public static class CellLayers
{
    /// <summary>From the top of a cell to its floor; then those that fill it.</summary>
    public static readonly ImmutableArray<CellLayer> All = [.. MakeCovers(), .. MakeFloor(), .. MakeFillers()];

    public static readonly GridFlag NotDropAble = Those(static layer => layer.NotDropAble);
    public static readonly GridFlag Fillers = Those(static layer => layer.FillsCell);
    public static readonly GridFlag Covers = Those(static layer => layer.CoversPiece);

    /// <summary>A piece under these stays where it is.</summary>
    public static readonly GridFlag Holders = Covers & NotDropAble;

    /// <summary>A hit on the cell reaches these, and may open it.</summary>
    public static readonly GridFlag Breakable = Those(static layer => layer is { FillsCell: true, IndirectionEat: true });

    /// <summary>These withstand everything.</summary>
    public static readonly GridFlag Unbreakable = Fillers & ~Breakable;

    /// <summary>No piece ever comes to their cells: a jet bottle is only filled by its hits, again and again.</summary>
    public static readonly GridFlag Lasting = Unbreakable | GridFlag.JetBottle;

    /// <summary>The goals that count layers.</summary>
    public static readonly ImmutableArray<TBlockColor> Goals = [.. All.Where(static layer => layer.GoalCount > 0).Select(static layer => layer.Goal).Distinct()];

    private static readonly CellLayer[] ByBit = [.. Enumerable.Range(0, 64).Select(static bit => All.FirstOrDefault(layer => (long)layer.Flag == 1L << bit, new CellLayer()))];

    /// <summary>The layer of a flag, or of several the one that is hit first. A flag that is no layer has a record without any facts.</summary>
    public static CellLayer Of(GridFlag flags) => ByBit[BitOperations.Log2((ulong)flags)];

    private static CellLayer[] MakeCovers()
    {
        var cover = new CellLayer { CoversPiece = true, NotDropAble = true };
        return
        [
            cover with { Flag = GridFlag.TreasureBox, Sign = "B" },
            cover with { Flag = GridFlag.Cage, Points = ScorePoints.EatCagePoint, Sign = "#" },
            cover with { Flag = GridFlag.RoundDoor, NotDropAble = false, Sign = "d" },
        ];
    }

    private static CellLayer[] MakeFloor()
    {
        var jelly = new CellLayer { IndirectionEat = true, Goal = TBlockColor.Jelly, Points = ScorePoints.EatJelly, FlyBomScore = 5 };
        return
        [
            new() { Flag = GridFlag.FishBirth, Picture = "FishBirth", Sign = "f" },
            new() { Flag = GridFlag.Torch, Sign = "T" },
            jelly with { Flag = GridFlag.Jelly, GoalCount = 1, Picture = "Jelly", Sign = "." },
            jelly with { Flag = GridFlag.JellyDouble, GoalCount = 2, Next = GridFlag.Jelly, Picture = "JellyDouble", Sign = ":" },
            new() { Flag = GridFlag.FruitExit, Sign = "e" },
        ];
    }

    private static CellLayer[] MakeFillers()
    {
        var filler = new CellLayer { FillsCell = true, NotDropAble = true, IndirectionEat = true, FlyBomScore = 5 };
        CellLayer stone = filler with { Goal = TBlockColor.Stone, GoalPicture = "StoneInbottle", Points = ScorePoints.EatStonePoint, Sign = "St" };
        return
        [
            stone with { Flag = GridFlag.Stone, GoalCount = 1, Picture = "Stone" },
            stone with { Flag = GridFlag.Stone2, GoalCount = 2, Next = GridFlag.Stone, Picture = "Stone2" },
            stone with { Flag = GridFlag.Stone3, GoalCount = 3, Next = GridFlag.Stone2, Picture = "Stone3" },
            stone with { Flag = GridFlag.Stone4, GoalCount = 4, Next = GridFlag.Stone3, Picture = "Stone4" },
            stone with { Flag = GridFlag.Stone5, GoalCount = 5, Next = GridFlag.Stone4, Picture = "Stone5" },
            stone with { Flag = GridFlag.Stone6, GoalCount = 6, Next = GridFlag.Stone5, Picture = "Stone6" },
            filler with { Flag = GridFlag.Flower, GoalCount = 1, Goal = TBlockColor.Flower, GoalPicture = "Flower", Points = ScorePoints.EatCagePoint, Sign = "Fl" },
            filler with { Flag = GridFlag.BigBlock, Goal = TBlockColor.BigGrid1, Points = ScorePoints.EatBigGrid, Sign = "BB" },
            filler with { Flag = GridFlag.JetBottle, Goal = TBlockColor.Cyan, Points = ScorePoints.EatCagePoint, Sign = "Je" },
            filler with
            {
                Flag = GridFlag.Chocolate,
                GoalCount = 1,
                Goal = TBlockColor.SelfGrowBlock,
                GoalPicture = "SelfGrowInBottle",
                Points = ScorePoints.EatChocolate,
                FlyBomScore = 7,
                Picture = "SelfGrowBlock",
                Sign = "Ch",
            },
            filler with { Flag = GridFlag.ChocolateMachine, IndirectionEat = false, Goal = TBlockColor.SelfGrowBlock, FlyBomScore = 0, Picture = "CreamMaker-5", Sign = "CM" },
        ];
    }

    private static GridFlag Those(Func<CellLayer, bool> are) => All.Where(are).Aggregate(GridFlag.None, static (flags, layer) => flags | layer.Flag);
}
