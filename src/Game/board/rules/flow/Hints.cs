namespace Game.Board;

/// <summary>Looks for a move while the player thinks, and calls for a reshuffle when there is none.</summary>
internal sealed class Hints(GameArea area) : BoardRule(area)
{
    // What a move is worth: a match of an unwanted colour, specials, a match for a goal, specials for a goal.
    private const int AnyMatch = 0;
    private const int AnySpecials = 1;
    private const int GoalMatch = 2;
    private const int GoalSpecials = 3;

    private readonly Match _match = new();
    private readonly IReadOnlyList<Position> _hint = area.HelpBlocks.AsReadOnly();
    private int _best;

    /// <summary>Finds the best move into GameArea.HelpBlocks; false when none is left.</summary>
    public bool Help()
    {
        Area.HelpBlocks.Clear();
        _best = AnyMatch;
        foreach (Position cell in Area.Range)
        {
            foreach (TDirection direction in GameUitil.Around)
            {
                Position neighbour = cell.GoTo(direction);
                if (IsCandidate(cell, neighbour, direction))
                {
                    TrySpecials(cell, neighbour);
                    if (_best == GoalSpecials)
                    {
                        return true;
                    }

                    TryMatch(cell, neighbour);
                }
            }
        }

        return Area.HelpBlocks.Count > 0;
    }

    /// <summary>Forgets the hint. The next one is looked for when the player may move again.</summary>
    public void ClearHelpPoint()
    {
        if (Area.HelpBlocks.Count > 0)
        {
            Area.HelpBlocks.Clear();
            Listener.HintCleared();
        }
    }

    /// <summary>Each tick: looks for a move once the board rests and the game goes on.</summary>
    public void ProcessHelp()
    {
        if (Area.HelpBlocks.Count > 0 || Area.Flow != TGameFlow.EGameState_Playing || Area.Turn.NeedCheckStageFinished
            || !Area.IsAtRest || !Area.Swaps.IsMoveAble())
        {
            return;
        }

        if (Help())
        {
            Listener.HintFound(_hint);
        }
        else if (!Area.IsEdited)
        {
            Area.Phases.SetGameFlow(TGameFlow.EGameState_ResortAnim);
        }
    }

    private bool IsCandidate(Position cell, Position neighbour, TDirection direction) =>
        Area.Swaps.CanTake(cell) && Area.Swaps.CanTake(neighbour) && !Playing.HasRopes(cell, direction);

    private bool IsWanted(TBlockColor color) => Area.Goals.FindUnFinishedColorCollectIndex(color) >= 0;

    private void TrySpecials(Position cell, Position neighbour)
    {
        LogicBlock piece = Area.GetBlock(cell)!;
        LogicBlock other = Area.GetBlock(neighbour)!;
        bool pair = GameUitil.IsBomb(piece.special) && GameUitil.IsBomb(other.special);
        if (!pair && !(other.special == TSpecialBlock.Rainbow && piece.Config.hasColor))
        {
            return;
        }

        bool wanted = IsWanted(Area.MatchFinder.GetBlockColor(cell)) || pair && IsWanted(Area.MatchFinder.GetBlockColor(neighbour));
        if (wanted || _best == AnyMatch)
        {
            Area.HelpBlocks.Clear();
            Area.HelpBlocks.Add(cell);
            Area.HelpBlocks.Add(neighbour);
            _best = wanted ? GoalSpecials : AnySpecials;
        }
    }

    private void TryMatch(Position cell, Position neighbour)
    {
        if (Area.MatchFinder.GetBlockColor(cell) == Area.MatchFinder.GetBlockColor(neighbour))
        {
            return;
        }

        Area.ExchangeBlock(cell, neighbour);
        Judge(neighbour, cell);
        Judge(cell, neighbour);
        Area.ExchangeBlock(cell, neighbour);
    }

    /// <summary>Keeps the match at a cell if it beats the best so far.</summary>
    /// <param name="from">Where the moved piece really stands.</param>
    private void Judge(Position cell, Position from)
    {
        int value = IsWanted(Area.MatchFinder.GetBlockColor(cell)) ? GoalMatch : AnyMatch;
        if (value < _best || !Area.MatchFinder.CheckEatLine(cell, _match) || value == _best && _match.Count <= Area.HelpBlocks.Count)
        {
            return;
        }

        _match.Cells[0] = from;
        Area.HelpBlocks.Clear();
        Area.HelpBlocks.AddRange(_match.AsSpan());
        _best = value;
    }
}
