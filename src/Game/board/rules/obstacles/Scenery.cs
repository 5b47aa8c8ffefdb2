using System.Collections.Immutable;
using Foundation;

namespace Game.Board;

/// <summary>Gives the obstacles of the cells their hits, colours and doors, as the stage file tells.</summary>
internal sealed class Scenery(GameArea area) : BoardRule(area)
{
    private const int Petals = 3;

    /// <summary>What keeps a cell from being one with the others under a big block.</summary>
    private const GridFlag UnderBigBlock =
        GridFlag.GenerateCap | GridFlag.Cage | GridFlag.Flower | GridFlag.JetBottle | GridFlag.Chocolate | GridFlag.AnyStone | GridFlag.ChocolateMachine;

    /// <summary>Flowers, bottles, boxes, fish, doors, then big blocks; at last the goal marks of every cell.</summary>
    public void SetUp()
    {
        SetUpFlowers();
        foreach ((int key, int color) in Playing.JetBottles)
        {
            ref GridData bottle = ref At(key);
            bottle.hp = CellObstacles.JetBottleHits;
            bottle.gridColor = (TBlockColor)color;
        }

        foreach ((int key, int hits) in Playing.TreasureBoxes)
        {
            At(key).hp = hits;
        }

        foreach ((int key, int bombs) in Playing.FishBirths)
        {
            At(key).hp = bombs;
        }

        SetUpDoors();
        SetUpBigGrids();
        foreach (Position cell in Area.Range)
        {
            Area.Goals.RefreshGridData(cell);
        }
    }

    /// <summary>Turns the covered cells into one big block. False, logged and nothing done when one of them is missing.</summary>
    public bool AddBigGrid(BigGridData kind, Position anchor)
    {
        if (!kind.PositionArray.All(offset => CanCover(anchor, offset)))
        {
            Log.Error($"A big block of kind {kind.ID} has no room at {anchor}");
            return false;
        }

        foreach (Position offset in kind.PositionArray)
        {
            var cell = new Position(anchor.x + offset.x, anchor.y + offset.y);
            Playing.ClearFlag(cell, UnderBigBlock);
            Playing.AddFlag(cell, GridFlag.NotGenerateCap | GridFlag.BigBlock);
            Area.GridDatas[cell].bigGridData = kind;
            Area.GridDatas[cell].bigGridAttachTo = anchor;
            Area.MakeBlockFree(cell);
            Listener.CellChanged(cell);
        }

        Area.GridDatas[anchor].hp = kind.Strenth;
        return true;
    }

    private ref GridData At(int key) => ref Area.GridDatas[Position.CreatePosition(key)];

    private bool CanCover(Position anchor, Position offset)
    {
        var cell = new Position(anchor.x + offset.x, anchor.y + offset.y);
        return GameArea.CheckPosAvailable(cell) && Area.IsUsed(cell) && Area.GridDatas[cell].bigGridData is null;
    }

    private void SetUpDoors()
    {
        foreach ((int key, int[] door) in Playing.RoundDoors)
        {
            ref GridData data = ref At(key);
            data.doorOpen = door[0] == 1;
            data.doorOpenRound = door[1];
            data.doorCloseRound = door[2];
            data.doorRound = Playing.DoorsData.TryGetValue(key, out int[]? extra) ? extra[0] : 0;
        }
    }

    private void SetUpBigGrids()
    {
        foreach ((int key, int id) in Area.Stage.BigGridsMap)
        {
            if (!Settings.BigGrids.TryGetValue(id, out BigGridData? kind))
            {
                Log.Error($"No big block is of kind {id}");
                Playing.BigGridsMap.Remove(key);
            }
            else if (!AddBigGrid(kind, Position.CreatePosition(key)))
            {
                Playing.BigGridsMap.Remove(key);
            }
        }
    }

    private void SetUpFlowers()
    {
        TBlockColor[] wanted = [.. Enumerable.Range(1, 5).Where(IsFlowerGoal).Select(color => (TBlockColor)color)];
        foreach (Position cell in Area.Range)
        {
            if (Playing.CheckFlag(cell, GridFlag.Flower))
            {
                Area.GridDatas[cell].flowerColor = Playing.Flowers.TryGetValue(cell.ToInt(), out int[]? colors)
                    ? [.. colors.Select(color => (TBlockColor)color)]
                    : DrawPetals(wanted);
            }
        }
    }

    private bool IsFlowerGoal(int color) => Area.Goals.FindColorCollectIndex(TBlockColor.Flower1 + color - 1) >= 0;

    /// <summary>Every colour that a goal asks for, then others until there are three. A stage of two colours repeats one.</summary>
    private ImmutableArray<TBlockColor> DrawPetals(TBlockColor[] wanted)
    {
        List<TBlockColor> petals = [];
        while (petals.Count < wanted.Length)
        {
            TBlockColor color = wanted[Area.GameSeed.Next(0, wanted.Length)];
            if (!petals.Contains(color))
            {
                petals.Add(color);
            }
        }

        while (petals.Count < Petals)
        {
            TBlockColor color = Area.Spawning.GetRandomColor();
            if (!petals.Contains(color) || petals.Count >= Playing.ColorCount)
            {
                petals.Add(color);
            }
        }

        return [.. petals];
    }
}
