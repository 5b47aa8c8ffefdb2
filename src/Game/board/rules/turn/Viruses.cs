/*
 * Runs the virus part of a turn by rewriting pieces in place. VirusInfect first gathers the
 * possible targets, then scans the board: super viruses jump to a target anywhere in the lists,
 * the other kinds move to a neighbour. VirusFission turns spent fission viruses into plain ones
 * and infects a neighbour, and SuperVirusRecovery restores dazed super viruses. Cover and Uncover
 * keep the hidden piece in the save fields. The lists and the infected grid are shared scratch
 * space, valid only within one pass.
 */
namespace Game.Board;

/// <summary>Viruses move, jump and split.</summary>
internal sealed class Viruses(GameArea area) : BoardRule(area)
{
    private readonly List<Position> _plain = [];
    private readonly List<Position> _specials = [];
    private readonly List<Position> _neighbours = [];
    /// <summary>
    /// Marks the cells taken in the current pass, so that a virus which lands on a cell the scan
    /// reaches later doesn't act a second time.
    /// </summary>
    private readonly CellGrid<bool> _infected = new();

    /// <summary>The piece keeps below the virus what it was.</summary>
    public void Cover(LogicBlock piece, TSpecialBlock virus)
    {
        // The piece's own values must be saved before Become overwrites them. There is one set of
        // save fields, so covering a piece that is already covered would lose what lay below.
        piece.saveSpecial = piece.special;
        piece.saveColor = piece.color;
        piece.saveSpecialHitCount = piece.specialHitCount;
        piece.Become(virus, TBlockColor.None);
    }

    /// <summary>The piece is again what the virus covered.</summary>
    public void Uncover(LogicBlock piece)
    {
        // The saved values are put back before they are cleared. The cell is then marked for
        // matching, since its colour is in play again.
        piece.Become(piece.saveSpecial, piece.saveColor);
        piece.specialHitCount = piece.saveSpecialHitCount;
        piece.saveSpecial = TSpecialBlock.Normal;
        piece.saveColor = TBlockColor.None;
        piece.saveSpecialHitCount = 0;
        Area.SetIdleStateEatPos(piece.Cell);
    }

    /// <summary>After a step, each covers another piece; true when any did.</summary>
    public bool VirusInfect()
    {
        Area.Turn.NeedVirusInfect = false;
        _infected.Clear();
        // The lists are filled once, before anything moves. A piece uncovered during the scan
        // isn't added, so a super virus can't jump on it in this pass.
        FindPrey();
        bool moved = false;
        foreach (Position cell in Area.Range)
        {
            if (_infected[cell] || Area.IsSealed(cell) || Area.GetBlock(cell) is not { } virus)
            {
                continue;
            }

            // A super virus with one hit left is dazed and stays put. The |= evaluates its right
            // side even when the flag is already set, so a second super virus still gets its jump.
            if (virus is { special: TSpecialBlock.SuperVirus, specialHitCount: > 1 })
            {
                // Out of a cage it can't jump: an empty one would never open.
                Area.Turn.StopDropping |= Area.IsWithinReach(cell) && Jump(virus);
            }
            else if (virus.special == TSpecialBlock.Virus || virus is { special: TSpecialBlock.FissionVirus, specialHitCount: > 0 })
            {
                moved |= Move(virus);
            }
        }

        if (!moved && !Area.Turn.StopDropping)
        {
            return false;
        }

        // One wait serves the whole pass: with dropping stopped it is the super virus time, even
        // if plain viruses moved too.
        Area.Due.Add(DueRule.VirusInfectEnd, Area.Turn.StopDropping ? Settings.SuperVirusInfect : Settings.VirusInfect, default);
        return true;
    }

    /// <summary>The board may fall again.</summary>
    public void OnVirusInfectEnd() => Area.Turn.StopDropping = false;

    /// <summary>Those that were hit split; true when any did.</summary>
    public bool VirusFission()
    {
        Area.Turn.NeedVirusFission = false;
        if (Area.Goals.IsStageFinish())
        {
            return false;
        }

        bool split = false;
        foreach (Position cell in Area.Range)
        {
            // A fission virus moves while its hit count is above 0 and splits at 0 or below. A
            // sealed one is passed over.
            if (Area.GetBlock(cell) is { special: TSpecialBlock.FissionVirus, specialHitCount: <= 0 } virus && !Area.IsSealed(cell))
            {
                virus.Become(TSpecialBlock.Virus, TBlockColor.None);
                // One virus becomes two: this cell and the neighbour. Without a fitting neighbour
                // the listener gets UnAvailablePos, and the change still counts as a split.
                Listener.VirusSplit(cell, InfectNeighbour(cell), Settings.VirusFission);
                split = true;
            }
        }

        if (split)
        {
            Area.Due.Add(DueRule.VirusFissionEnd, Settings.VirusFission, default);
        }

        return split;
    }

    /// <summary>Dazed super viruses recover at the second step.</summary>
    public void SuperVirusRecovery()
    {
        Area.Turn.NeedSuperVirusRecovery = false;
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is not { special: TSpecialBlock.SuperVirus, specialHitCount: 1 } virus)
            {
                continue;
            }

            // WaitingStep counts the calls. The first finds 0 and sets 1; the second finds 1,
            // resets it to 0 and restores the full hit count from the configuration.
            if (virus.WaitingStep == 0)
            {
                virus.WaitingStep = 1;
                continue;
            }

            virus.WaitingStep = 0;
            virus.specialHitCount = virus.Config.hitCount;
            Listener.PieceChanged(virus);
            Listener.VirusRecovered(virus);
        }
    }

    /// <summary>All that super viruses may jump on; specials only when nothing else is left.</summary>
    private void FindPrey()
    {
        _plain.Clear();
        _specials.Clear();
        foreach (Position cell in Area.Range)
        {
            if (!IsPrey(cell))
            {
                continue;
            }

            TSpecialBlock special = Area.GetBlock(cell)!.special;
            // The range test relies on the order of the enum's members. A RandomBox goes into
            // neither list, so no super virus jumps on it, though Move may still choose it.
            if (special is >= TSpecialBlock.EatLineDir0 and <= TSpecialBlock.Rainbow)
            {
                _specials.Add(cell);
            }
            else if (special != TSpecialBlock.RandomBox)
            {
                _plain.Add(cell);
            }
        }
    }

    private bool IsPrey(Position cell) =>
        Area.IsWithinReach(cell) && Area.GetBlock(cell) is { } piece && piece.color != TBlockColor.None && piece.SelectAble();

    private bool Jump(LogicBlock virus)
    {
        // This is a reference to the shared list, so removing the target below keeps the next
        // super virus from picking it again.
        List<Position> prey = _plain.Count > 0 ? _plain : _specials;
        if (prey.Count == 0)
        {
            return false;
        }

        Position target = Area.GameSeed.Pick(prey);
        prey.Remove(target);
        _infected[target] = true;

        Position from = virus.Cell;
        Area.MakeBlockFree(from);
        // Unlike Move, a jump doesn't call Cover: the target's former kind and colour aren't
        // saved, and the piece at the old cell is freed instead of uncovered.
        Area.GetBlock(target)!.Become(TSpecialBlock.SuperVirus, TBlockColor.None);
        Listener.VirusInfected(from, target, TSpecialBlock.SuperVirus, Settings.SuperVirusInfect);
        return true;
    }

    private bool Move(LogicBlock virus)
    {
        _neighbours.Clear();
        foreach (TDirection direction in GameUitil.Around)
        {
            Position neighbour = virus.Cell.GoTo(direction);
            if (GameArea.CheckPosAvailable(neighbour) && !Playing.HasRopes(virus.Cell, direction) && !_infected[neighbour] && IsPrey(neighbour))
            {
                _neighbours.Add(neighbour);
            }
        }

        if (_neighbours.Count == 0)
        {
            return false;
        }

        Position target = Area.GameSeed.Pick(_neighbours);
        _infected[target] = true;
        // At most one list holds the target, and Remove does nothing on the other. Without this a
        // later jump could pick a cell that is now a virus.
        _plain.Remove(target);
        _specials.Remove(target);

        // The kind must be read before Uncover changes it. No piece changes its cell: when a virus
        // on a red piece moves to a blue one, the red piece shows again and the blue one is
        // covered.
        TSpecialBlock kind = virus.special;
        Uncover(virus);
        Cover(Area.GetBlock(target)!, kind);
        Listener.VirusInfected(virus.Cell, target, kind, Settings.VirusInfect);
        return true;
    }

    /// <summary>Covers the first neighbour that offers itself, and names its cell; no cell when none does.</summary>
    private Position InfectNeighbour(Position cell)
    {
        foreach (TDirection direction in GameUitil.Around)
        {
            Position neighbour = cell.GoTo(direction);
            if (GameArea.CheckPosAvailable(neighbour) && Area.IsWithinReach(neighbour)
                && Area.GetBlock(neighbour) is { CurState: BlockState.Normal } piece && piece.color != TBlockColor.None)
            {
                Cover(piece, TSpecialBlock.Virus);
                return neighbour;
            }
        }

        return Position.UnAvailablePos;
    }
}
