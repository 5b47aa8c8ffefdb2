namespace Game.Board;

/// <summary>Deals the pieces anew until there is a move.</summary>
internal sealed class Reshuffle(GameArea area) : BoardRule(area)
{
    private const int Tries = 5;

    private readonly List<Position> _cells = [];
    private readonly List<LogicBlock> _pieces = [];
    private readonly Match _match = new();

    public void Start()
    {
        Area.Hints.ClearHelpPoint();
        Area.Phases.SetSpecialEffectState(TSpecialEffect.EResortEffect, 0, TBlockColor.None, Position.UnAvailablePos);
        Listener.ReshuffleShown(comesBack: false, Settings.ReshuffleOut);
    }

    /// <summary>Each tick: the pieces fly away, come back in new places, and the game goes on or is lost.</summary>
    public void Process(int elapsed)
    {
        ref PhaseState phase = ref Area.Phase;
        if (phase.EffectStep == 0 && elapsed > Settings.ReshuffleOut)
        {
            phase.EffectStep = 1;
            phase.ReshuffleSucceeded = TryToDeal();
            Listener.ReshuffleShown(comesBack: true, Settings.ReshuffleIn);
        }
        else if (elapsed > Settings.ReshuffleOut + Settings.ReshuffleIn)
        {
            if (phase.ReshuffleSucceeded)
            {
                Area.Phases.ReturnToPlay();
            }
            else
            {
                Area.StageEnd.EndGameFailed(TGameFailReason.CanNotRestore);
            }
        }
    }

    /// <summary>One try. A line that it can't avoid is eaten on the return to play.</summary>
    public bool AutoResort()
    {
        Collect();
        foreach (Position cell in _cells)
        {
            Deal(cell);
        }

        Area.Phase.NeedCheckEatLine = IsMatchLying();
        if (Area.Phase.NeedCheckEatLine)
        {
            return true;
        }

        bool hasMove = Area.Hints.Help();
        Area.Hints.ClearHelpPoint();
        return hasMove;
    }

    private bool TryToDeal()
    {
        for (int i = 0; i < Tries; i++)
        {
            if (AutoResort())
            {
                return true;
            }
        }

        return false;
    }

    private bool IsMatchLying()
    {
        foreach (Position cell in _cells)
        {
            if (Area.MatchFinder.CheckEatLine(cell, _match))
            {
                return true;
            }
        }

        return false;
    }

    private void Collect()
    {
        _cells.Clear();
        _pieces.Clear();
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { CanBeReshuffled: true } piece)
            {
                _cells.Add(cell);
                _pieces.Add(piece);
                Area.SetBlock(cell, null);
            }
        }
    }

    /// <summary>Gives the cell a piece that makes no line with those already dealt, or else the first that was drawn.</summary>
    private void Deal(Position cell)
    {
        int first = Area.GameSeed.Next() % _pieces.Count;
        int index = first;
        do
        {
            Area.SetBlock(cell, _pieces[index]);
            if (!Area.MatchFinder.IsHaveLine(cell))
            {
                _pieces.RemoveAt(index);
                return;
            }

            index = (index + 1) % _pieces.Count;
        }
        while (index != first);

        Area.SetBlock(cell, _pieces[first]);
        _pieces.RemoveAt(first);
    }
}
