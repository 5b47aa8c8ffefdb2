namespace Game.Board;

/// <summary>Flowers lose their petals one by one, by colour.</summary>
internal sealed class Flowers(GameArea area) : BoardRule(area)
{
    /// <summary>Takes one petal, of the colour beside it or (None) any; true when one went.</summary>
    public bool HitFlower(Position cell, TBlockColor hitColor)
    {
        ref GridData data = ref Area.GridDatas[cell];
        if (!data.HasPetals)
        {
            return false;
        }

        Area.Score.AddScoreToShow(ScorePoints.EatCagePoint, cell);
        int petal = hitColor == TBlockColor.None ? ChoosePetal(data) : data.flowerColor.IndexOf(hitColor);
        if (petal < 0)
        {
            return false;
        }

        data.flowerColor = data.flowerColor.SetItem(petal, TBlockColor.None);
        int left = data.flowerColor.Count(color => color != TBlockColor.None);
        Area.Counters.CountHit(TBlockColor.Flower);
        if (left == 0)
        {
            Area.CellObstacles.Open(cell, GridFlag.Flower);
            Area.Goals.TriggerCollect(TBlockColor.Flower, cell);
            Area.Goals.RefreshGridData(cell);
        }

        Listener.LayerHit(cell, GridFlag.Flower, left);
        return true;
    }

    /// <summary>An effect takes first what no goal wants, from the end; or else the first petal left.</summary>
    private int ChoosePetal(in GridData data)
    {
        int first = -1, last = -1, left = 0;
        bool anyWanted = false;
        for (TBlockColor color = TBlockColor.Purple; color <= TBlockColor.Red; color++)
        {
            anyWanted |= IsPetalWanted(color);
        }

        for (int i = 0; i < data.flowerColor.Length; i++)
        {
            TBlockColor color = data.flowerColor[i];
            if (color == TBlockColor.None)
            {
                continue;
            }

            left++;
            first = first < 0 ? i : first;
            last = IsPetalWanted(color) ? last : i;
        }

        return anyWanted && left > 1 && last >= 0 ? last : first;
    }

    private bool IsPetalWanted(TBlockColor color) =>
        color <= TBlockColor.Red && Area.Goals.FindUnFinishedColorCollectIndex(TBlockColor.Flower1 + (int)color - 1) >= 0;
}
