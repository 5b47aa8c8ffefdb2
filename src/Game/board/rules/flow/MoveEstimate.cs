namespace Game.Board;

/// <summary>A rough worth of a board at rest, by the best swap that it offers. It leaves the board as it was.</summary>
internal sealed class MoveEstimate(GameArea area) : BoardRule(area)
{
    public const int Rainbow = 100;
    public const int TwoSpecials = 200;
    public const int MeetsGoal = 999;

    private readonly Match _match = new();

    public int EstimateAIScore()
    {
        int best = 0;
        foreach (Position cell in Area.Range)
        {
            foreach (TDirection direction in GameUitil.Around)
            {
                if (Selectable(cell) is { } piece && Selectable(cell.GoTo(direction)) is { } other)
                {
                    best = Math.Max(best, CompletesGoal(cell, other.Cell) ? MeetsGoal : PairScore(piece.special, other.special));
                }
            }
        }

        return best;
    }

    private static int PairScore(TSpecialBlock special, TSpecialBlock other)
    {
        if (special is TSpecialBlock.WenXiang or TSpecialBlock.Bee || other is TSpecialBlock.WenXiang or TSpecialBlock.Bee)
        {
            return 0;
        }

        return !IsPlain(special) && !IsPlain(other) ? TwoSpecials : other == TSpecialBlock.Rainbow ? Rainbow : 0;
    }

    private static bool IsPlain(TSpecialBlock special) =>
        special is TSpecialBlock.Normal or TSpecialBlock.TimeBomb or TSpecialBlock.RandomBox or TSpecialBlock.RandomItemBox;

    private LogicBlock? Selectable(Position cell) =>
        GameArea.CheckPosAvailable(cell) && Area.GetBlock(cell) is { } piece && piece.SelectAble() ? piece : null;

    /// <summary>Whether the swap takes exactly what the first open goal lacks.</summary>
    private bool CompletesGoal(Position cell, Position neighbour)
    {
        if (Area.MatchFinder.GetBlockColor(cell) == Area.MatchFinder.GetBlockColor(neighbour))
        {
            return false;
        }

        TBlockColor goal = Area.Goals.GetUnFinishedCollectColor();
        Area.ExchangeBlock(cell, neighbour);
        int taken = CountTaken(neighbour, cell, goal) + CountTaken(cell, neighbour, goal);
        Area.ExchangeBlock(cell, neighbour);
        return taken == Area.Goals.GetUnFinishedCountToCollect();
    }

    /// <param name="from">The cell that the moved piece has left, which is counted in place of the one it came to.</param>
    private int CountTaken(Position cell, Position from, TBlockColor goal)
    {
        if (!Area.MatchFinder.CheckEatLine(cell, _match))
        {
            return 0;
        }

        _match.Cells[0] = from;
        return _match.Cells.Take(_match.Count).Count(matched => goal == TBlockColor.Jelly
            ? Playing.CheckFlag(matched, GridFlag.AnyJelly)
            : GameUitil.IsPlainColor(goal) && Area.GetBlock(matched)!.color == goal);
    }
}
