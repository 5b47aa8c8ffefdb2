using Foundation;

namespace Game.Board;

/// <summary>Gives the obstacles of the cells their hits, colours and doors, as the stage file tells.</summary>
internal sealed class Scenery(GameArea area) : BoardRule(area)
{
    /// <summary>Flowers, bottles, boxes, fish, doors, then big blocks; at last the goal marks of every cell.</summary>
    public void SetUp()
    {
        Area.Flowers.InitFlowers();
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
        Area.BigGrids.SetUp();
        ReportLonePortalEnds();
        foreach (Position cell in Area.Range)
        {
            Area.Goals.RefreshGridData(cell);
        }
    }

    private ref GridData At(int key) => ref Area.GridDatas[Position.CreatePosition(key)];

    /// <summary>Said once here, since the falls pass over such a cell at every turn.</summary>
    private void ReportLonePortalEnds()
    {
        foreach (Position cell in Area.Range)
        {
            if (Playing.CheckFlag(cell, GridFlag.PortalEnd) && !Playing.PortalToMap.ContainsKey(cell.ToInt()))
            {
                Log.Error($"PortalToMap Not Have The Key:{cell.ToInt()}Stage:{Playing.LoadedStageNum}Position:{cell}");
            }
        }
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
}
