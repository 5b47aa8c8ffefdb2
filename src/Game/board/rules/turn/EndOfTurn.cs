using Foundation;

namespace Game.Board;

/// <summary>The board's own moves once a turn has settled, in their fixed order.</summary>
internal sealed class EndOfTurn(GameArea area) : BoardRule(area)
{
    /// <summary>A step was made: every rule that follows a step has to run once.</summary>
    public void OnStep()
    {
        ref TurnState turn = ref Area.Turn;
        PieceCounters pieces = Area.Counters;
        turn.StepChange = true;
        turn.Dropping = true;
        turn.NeedAutoPortalMove |= Area.Transporters.HasAutoPortal();
        turn.NeedVirusInfect |= pieces.HasAny(TSpecialBlock.Virus) || pieces.HasAny(TSpecialBlock.FissionVirus) || pieces.HasAny(TSpecialBlock.SuperVirus);
        turn.NeedSuperVirusRecovery = true;
        turn.NeedJetingBlock |= Area.JetBottles.IsAnyReady();
        Area.TimeBombs.ProcessTimeBombCountDown();
    }

    /// <summary>Runs the rules until one needs time; called again after it, it goes on with the rest, each once for a step.</summary>
    public void OnDropEnd()
    {
        if (Area.Flow != TGameFlow.EGameState_Playing)
        {
            return;
        }

        if (Area.Goals.IsStageFinish())
        {
            OnStageFinished();
        }

        if (!RunSlowRules() && !RunStepRules() && !(Area.Turn.NeedFlamesRise && Area.Flames.ProcessFlamesRise()))
        {
            EndTurn();
        }
    }

    /// <summary>Clears the marks that hits leave on the cells and their pieces.</summary>
    public void OnDropEndResetLogicFlag()
    {
        foreach (Position cell in Area.Range)
        {
            ref GridData data = ref Area.GridDatas[cell];
            data.hasChangedByEat = false;
            data.hasProcessThingsAround = false;
            data.hitBy = HitType.None;
            if (Area.GetBlock(cell) is { } piece)
            {
                piece.hitBy = HitType.None;
                piece.HasBeenHit = false;
                piece.IsRealEat = false;
                piece.eatLinePos = Position.UnAvailablePos;
                piece.hittingCount = 0;
            }
        }
    }

    /// <summary>The goals are met: what the rules still had to do is dropped.</summary>
    public void OnStageFinished()
    {
        Area.Turn = new TurnState { Dropping = Area.Turn.Dropping, NeedCheckStageFinished = Area.Turn.NeedCheckStageFinished };
        Area.GenAreaBlocks.Clear();
    }

    /// <summary>Belts, viruses and jets; true when the board has to wait for one of them.</summary>
    private bool RunSlowRules()
    {
        ref TurnState turn = ref Area.Turn;
        if (turn.NeedAutoPortalMove)
        {
            turn.NeedAutoPortalMove = false;
            if (Area.Transporters.ProcessPortalMoveStart())
            {
                return true;
            }
        }

        if (turn.NeedVirusInfect && Area.Viruses.VirusInfect() || turn.NeedVirusFission && Area.Viruses.VirusFission())
        {
            return true;
        }

        if (turn.NeedSuperVirusRecovery)
        {
            Area.Viruses.SuperVirusRecovery();
        }

        return turn.NeedJetingBlock && Area.JetBottles.JetBlock();
    }

    /// <summary>What grows, turns and changes by itself; true when that set pieces going.</summary>
    private bool RunStepRules()
    {
        ref TurnState turn = ref Area.Turn;
        if (turn.NeedGrowChocolate)
        {
            GrowChocolate(ref turn);
        }

        bool isStep = turn.StepChange;
        turn.StepChange = false;
        if (isStep)
        {
            Area.RoundDoors.ProcessRoundDoor();
        }

        if (Area.GenAreaBlocks.Count > 0)
        {
            Area.AreaGeneration.GenAreaBlockWhenDropEnd();
        }

        OnDropEndResetLogicFlag();
        if (isStep && Area.Counters.HasAny(TSpecialBlock.ColorBubble))
        {
            foreach (Position cell in Area.Range)
            {
                Area.ColorBubbles.OnDropEndChangeBubbleColor(cell);
            }
        }

        return Area.Settling.IsMoving || Area.Settling.NeedProcessDropDownEnd;
    }

    private void GrowChocolate(ref TurnState turn)
    {
        if (turn.ChocolateMachineGrownLeftStep == 0)
        {
            Area.Chocolate.GenChocolate();
            return;
        }

        turn.ChocolateMachineGrownLeftStep--;
        turn.NeedGrowChocolate = false;
    }

    /// <summary>The board rests, and nothing of this turn is left to do.</summary>
    private void EndTurn()
    {
        foreach (Position cell in Area.Range)
        {
            Area.GridDatas[cell].noActionStep++;
            Area.Turn.TimeBombIsBombed |= Area.TimeBombs.OnDropEndValidateTimeBombIsBombed(cell);
            if (Area.GetBlock(cell) is { } piece && (piece.IsDroping() || piece.IsEating()))
            {
                Log.Error("a turn ends while a piece moves", ("cell", cell));
            }
        }

        Area.Counters.CalcPowerDownAndGridElements();
        Area.Counters.Recount();
        Area.Turn.Dropping = false;
        Area.StageEnd.OnGameDropFinish();
    }
}
