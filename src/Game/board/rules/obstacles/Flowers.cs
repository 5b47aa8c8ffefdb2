using System.Collections.Immutable;

namespace Game.Board;

/// <summary>Flowers lose their petals one by one, by colour.</summary>
internal sealed class Flowers(GameArea area) : BoardRule(area)
{
    private const int Petals = 3;

    /// <summary>Gives each the petals that the stage tells, or draws them.</summary>
    public void InitFlowers()
    {
        foreach (Position cell in Area.Range)
        {
            if (Playing.CheckFlag(cell, GridFlag.Flower))
            {
                Area.GridDatas[cell].flowerColor = Playing.Flowers.TryGetValue(cell.ToInt(), out int[]? colors)
                    ? [.. colors.Select(color => (TBlockColor)color)]
                    : DrawPetals();
            }
        }
    }

    /// <summary>Takes one petal, of the colour beside it or (None) any; true when one went.</summary>
    public bool HitFlower(Position cell, TBlockColor hitColor)
    {
        ref GridData data = ref Area.GridDatas[cell];
        if (!data.HasPetals)
        {
            return false;
        }

        Area.Score.AddScoreToShow(CellLayers.Of(GridFlag.Flower).Points, cell);
        int petal = hitColor == TBlockColor.None ? ChoosePetal(data) : data.flowerColor.IndexOf(hitColor);
        if (petal < 0)
        {
            Listener.LayerWithstood(cell, GridFlag.Flower);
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

    private bool IsFlowerGoal(int color) => Area.Goals.FindColorCollectIndex(TBlockColor.Flower1 + color - 1) >= 0;

    /// <summary>Every colour that a goal asks for, then others until there are three. A stage of two colours repeats one.</summary>
    public ImmutableArray<TBlockColor> DrawPetals()
    {
        TBlockColor[] wanted = [.. Enumerable.Range(1, 5).Where(IsFlowerGoal).Select(color => (TBlockColor)color)];
        List<TBlockColor> petals = [];
        while (petals.Count < wanted.Length)
        {
            TBlockColor color = Area.GameSeed.Pick(wanted);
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
