namespace Game.Board;

/// <summary>
/// Changes the stage of a running game, cell by cell. Listeners hear nothing of it but what is eaten: whoever shows
/// the game shows it anew. An edited board starts no reshuffle and ends no stage until it is played on, or released.
/// </summary>
public sealed class BoardEditor(BoardGame game)
{
    private readonly GameArea _area = game.Area;

    /// <summary>Nothing moves, so the board can be edited, and be taken for a stage.</summary>
    public bool IsReady => _area.Flow == TGameFlow.EGameState_Playing && _area.IsAtRest;

    /// <summary>The stage's colours and rules leave no opening with a move.</summary>
    public bool OpensWithoutMove => _area.OpensWithoutMove;

    /// <summary>Nothing falls or is born while it is set.</summary>
    public bool StopDropping
    {
        get => _area.HoldsDrops;
        set
        {
            if (_area.HoldsDrops && !value)
            {
                _area.Settling.Request();
            }

            _area.HoldsDrops = value;
        }
    }

    public EditOutcome Tap(Position cell, EditBrush brush)
    {
        if (!IsReady)
        {
            return EditOutcome.Busy;
        }

        if (!GameArea.CheckPosAvailable(cell))
        {
            return EditOutcome.NoRoom;
        }

        _area.Hints.ClearHelpPoint();
        return brush.State == TEditState.Eat ? Eat(cell) : Silently(() => brush.State switch
        {
            TEditState.ChangeColor => new PieceEdits(_area).ChangeColor(cell, brush.Color),
            TEditState.ChangeSpecial => new PieceEdits(_area).ChangeSpecial(cell, brush.Special),
            TEditState.EditStageGrid => new CellEdits(_area).Paint(cell, brush),
            TEditState.EditPortal or TEditState.EditPortalTransporter => new LinkEdits(_area).Link(cell, brush.Link),
            TEditState.DelPortal => new LinkEdits(_area).DelPortal(cell),
            TEditState.EditRope => new RopeEdits(_area).Tie(cell, brush.Sides),
            _ => EditOutcome.Done,
        });
    }

    /// <summary>Takes all portals and belts away.</summary>
    public EditOutcome ClearLinks() => IsReady ? Silently(new LinkEdits(_area).Clear) : EditOutcome.Busy;

    /// <summary>Changes a rule that no cell depends on, such as the steps of a new time bomb, for the game that runs.</summary>
    public void ChangeRule(Action<StageData> change)
    {
        change(_area.Loaded);
        change(_area.Playing);
    }

    /// <summary>Keeps a board as it is, as an edit does.</summary>
    public void Hold() => _area.IsEdited = true;

    /// <summary>The game goes on by its own rules again.</summary>
    public void Release() => _area.IsEdited = false;

    /// <summary>Looks for a move and tells the listeners of it.</summary>
    public void Help()
    {
        _area.Hints.ClearHelpPoint();
        if (IsReady && _area.Hints.Help())
        {
            _area.Listener.HintFound(_area.HelpBlocks.AsReadOnly());
        }
    }

    /// <summary>What is counted otherwise than it stands on the board, or nothing. For tests and long runs.</summary>
    public string? FindFault() =>
        !_area.Counters.IsRight() ? "the pieces are miscounted"
        : _area.Range != PlayRange.Of(_area.Playing) ? "the range is not that of the cells"
        : _area.Playing.StoneCount != _area.Playing.CountOf(TBlockColor.Stone) ? "the stones are miscounted"
        : null;

    private EditOutcome Eat(Position cell)
    {
        if (!_area.IsUsed(cell))
        {
            return EditOutcome.NoRoom;
        }

        Release();
        if (_area.GetBlock(cell) is null)
        {
            _area.Eating.ProcessEatChanges(cell, null);
        }
        else
        {
            _area.Eating.EatBlock(cell, EatLook.Quiet, 0, onlyChangeGridOnce: false, eatSpecial: true);
        }

        _area.ClearHasProcessThingsAround();
        _area.Settling.Request();
        return EditOutcome.Done;
    }

    private EditOutcome Silently(Func<EditOutcome> edit)
    {
        IBoardListener listener = _area.Listener;
        _area.Listener = SilentListener.Instance;
        try
        {
            EditOutcome outcome = edit();
            Hold();
            _area.FitRange();
            foreach (Position cell in PlayRange.Whole)
            {
                _area.Goals.RefreshGridData(cell);
            }

            _area.Counters.CalcPowerDownAndGridElements();
            _area.Playing.CalcChocolateMachineCount();
            _area.Gravity.UpdateSwapLock();
            return outcome;
        }
        finally
        {
            _area.Listener = listener;
        }
    }
}
