/*
 * Lets each ready bottle recolour up to three pieces. JetBlock finds bottles and targets afresh,
 * fires, and books JetBlockEnd so that the board waits for the jet. A bottle that does not fire
 * keeps its zero hp, which is how IsAnyReady finds it after a later step.
 */
namespace Game.Board;

/// <summary>Full jet bottles colour pieces.</summary>
internal sealed class JetBottles(GameArea area) : BoardRule(area)
{
    private const int TargetsPerBottle = 3;

    private readonly List<Position> _bottles = [];
    private readonly List<Position> _targets = [];

    /// <summary>Whether a bottle that found nothing to colour still waits.</summary>
    public bool IsAnyReady()
    {
        FindBottles();
        return _bottles.Count > 0;
    }

    /// <summary>Fires them; true when any did. One that finds no piece tries again after the next step.</summary>
    public bool JetBlock()
    {
        Area.Turn.NeedJetingBlock = false;
        Area.Hints.ClearHelpPoint();
        FindBottles();
        FindTargets();
        if (_bottles.Count == 0 || _targets.Count == 0)
        {
            return false;
        }

        // Too few for more than one bottle: a drawn one takes them all and the others stay ready.
        // The targets are copied because the field is cleared and refilled by the next search.
        if (_targets.Count <= TargetsPerBottle)
        {
            Fire(Area.GameSeed.Pick(_bottles), [.. _targets]);
        }
        else
        {
            // Bottles fire in board order while targets last: with 7 targets and 3 bottles they
            // take 3, 3 and 1.
            foreach (Position bottle in _bottles)
            {
                if (_targets.Count > 0)
                {
                    Fire(bottle, DrawTargets());
                }
            }
        }

        Area.Due.Add(DueRule.JetBlockEnd, Settings.JetBottle, default);
        return true;
    }

    private void FindBottles()
    {
        _bottles.Clear();
        foreach (Position cell in Area.Range)
        {
            // Ready means worn down to zero hp and holding a colour.
            if (Playing.CheckFlag(cell, GridFlag.JetBottle) && Area.GridDatas[cell] is { hp: 0, gridColor: not TBlockColor.None })
            {
                _bottles.Add(cell);
            }
        }
    }

    private void FindTargets()
    {
        _targets.Clear();
        foreach (Position cell in Area.Range)
        {
            // A piece that already has the bottle's colour is not left out, so a shot may change
            // nothing on it.
            if (Area.GetBlock(cell) is { special: not (TSpecialBlock.ColorBubble or TSpecialBlock.Rainbow) } piece
                && piece.color is not (TBlockColor.None or TBlockColor.Cyan) && piece.SelectAble())
            {
                _targets.Add(cell);
            }
        }
    }

    /// <summary>Takes three of the targets left, or what there is.</summary>
    private List<Position> DrawTargets()
    {
        if (_targets.Count < TargetsPerBottle)
        {
            List<Position> rest = [.. _targets];
            _targets.Clear();
            return rest;
        }

        var drawn = new List<Position>(TargetsPerBottle);
        while (drawn.Count < TargetsPerBottle)
        {
            // Repeated draws are skipped, so one pass may end short. With 4 targets, the draws A,
            // A, B, A give only two; both are then removed, and the next pass draws the third from
            // the remaining two.
            for (int i = 0; i < _targets.Count && drawn.Count < TargetsPerBottle; i++)
            {
                Position target = Area.GameSeed.Pick(_targets);
                if (!drawn.Contains(target))
                {
                    drawn.Add(target);
                }
            }

            // Also keeps later bottles from drawing the same pieces.
            _targets.RemoveAll(drawn.Contains);
        }

        return drawn;
    }

    private void Fire(Position bottle, List<Position> targets)
    {
        ref GridData data = ref Area.GridDatas[bottle];
        // Refills the hp, so the bottle is not ready again until it is back at zero.
        data.hp = CellObstacles.JetBottleHits;
        foreach (Position target in targets)
        {
            LogicBlock piece = Area.GetBlock(target)!;
            piece.IsJetBlock = true;
            piece.Recolor(data.gridColor);
            Area.SetIdleStateEatPos(target);
        }

        Listener.JetFired(bottle, targets.AsReadOnly(), Settings.JetBottle);
    }
}
