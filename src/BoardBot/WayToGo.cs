using Game.Board;

namespace BoardBot;

/// <summary>How far a resting board seems from being won. One whole goal counts as 1.</summary>
internal static class WayToGo
{
    private const double Special = 0.02;
    private const double Blocker = 0.005;

    /// <summary>Between boards that are alike otherwise, the livelier one is nearer.</summary>
    private const double Point = 1e-8;

    public static double Of(BoardGame game)
    {
        GameArea area = game.Area;
        double way = -Point * game.Score;
        for (int slot = 0; slot < StageData.GoalSlots; slot++)
        {
            int wanted = area.Stage.CollectCount[slot];
            int missing = wanted - area.PlayingStageData.CollectCount[slot];
            way += missing > 0 ? OfGoal(area, area.Stage.CollectColors[slot], missing) / wanted : 0;
        }

        foreach (Position cell in area.Range)
        {
            way += (area.PlayingStageData.GridData[cell] & CellLayers.NotDropAble) != 0 ? Blocker : 0;
            way -= area.GetBlock(cell) is { } piece && (GameUitil.IsBomb(piece.special) || piece.special == TSpecialBlock.Rainbow) ? Special : 0;
        }

        return way;
    }

    private static double OfGoal(GameArea area, TBlockColor kind, int missing) => kind switch
    {
        // These only grow from their like: who wipes them out too soon has lost.
        TBlockColor.SelfGrowBlock or TBlockColor.Virus => missing + 2 * Math.Max(0, missing - area.GetBlockTypeCount(kind)),
        TBlockColor.Nut1 or TBlockColor.Nut2 => missing - Descent(area, kind),
        _ => missing,
    };

    /// <summary>The shares of their way that the nuts have behind them.</summary>
    private static double Descent(GameArea area, TBlockColor kind)
    {
        double rows = 0;
        foreach (Position cell in area.Range)
        {
            rows += area.GetBlock(cell)?.color == kind ? cell.y + 1 : 0;
        }

        return rows / (GameArea.BlockCountY + 1);
    }
}
