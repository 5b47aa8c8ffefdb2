namespace Game.Board;

/// <summary>Matches that come about without a swap or a fall: they are looked for when nothing moves any more.</summary>
internal sealed class IdleMatches(GameArea area) : BoardRule(area)
{
    private readonly List<Position> _newSpecials = [];

    /// <summary>Looks for matches at the cells that waited for rest; true when any was eaten.</summary>
    public bool IdleStateCheckEat()
    {
        bool ate = false;
        List<Position> cells = Area.IdleStateCheckList;
        while (cells.Count > 0)
        {
            Position cell = cells[^1];
            cells.RemoveAt(cells.Count - 1);
            if (Area.GetBlock(cell) is not { } block || block.IsEating())
            {
                continue;
            }

            if (block.special == TSpecialBlock.Nut)
            {
                ate |= Area.PieceObstacles.EatNut(cell);
            }
            else if (Area.Matches.EatLine(cell))
            {
                ate = true;

                // The match that made a special is still there, and would match it once more.
                if (cells.Remove(Area.Matches.PosToGenSpecial))
                {
                    _newSpecials.Add(Area.Matches.PosToGenSpecial);
                }
            }
        }

        cells.AddRange(_newSpecials);
        _newSpecials.Clear();
        return ate;
    }

    /// <summary>Eats whatever lies matched anywhere, after effects and reshuffles that don't follow the rules of swapping.</summary>
    public bool EatAllLines()
    {
        List<Position> cells = Area.IdleStateCheckList;
        cells.Clear();
        foreach (Position cell in Area.Range)
        {
            cells.Add(cell);
        }

        // The list is worked off from its end.
        cells.Reverse();
        return IdleStateCheckEat();
    }
}
