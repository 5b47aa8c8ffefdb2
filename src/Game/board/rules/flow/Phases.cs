namespace Game.Board;

/// <summary>Where the game stands, and who may act on the board meanwhile.</summary>
internal sealed class Phases(GameArea area) : BoardRule(area)
{
    /// <summary>Begins play after the opening.</summary>
    public bool Start()
    {
        if (Area.Flow != TGameFlow.EGameState_UnStart)
        {
            return false;
        }

        SetGameFlow(TGameFlow.EGameState_Playing);
        Area.Gravity.DropDown();

        // A stage that asks for nothing is won before anything moves.
        Area.Turn.NeedCheckStageFinished |= Area.Goals.IsStageFinish();
        return true;
    }

    /// <summary>Enters a phase. A game that is won or given up stays at its end, whatever comes of the swap that was still under way.</summary>
    public void SetGameFlow(TGameFlow flow)
    {
        bool isDecided = Area.Flow == TGameFlow.EGameState_End && (Area.Phase.IsWon || Area.Phase.FailReason == TGameFailReason.QuitBySelf);
        if (Area.Phase.Flow != flow && !isDecided)
        {
            Area.Phase.Flow = flow;
            Area.Phase.StateStartTime = Area.CurTime;
            Listener.PhaseChanged(flow);
        }
    }

    /// <summary>Starts a timed effect; with duration 0 it ends by its own steps.</summary>
    public void SetSpecialEffectState(TSpecialEffect effect, int duration, TBlockColor color, Position cell)
    {
        // An effect before it in the same turn has left its marks.
        foreach (Position touched in Area.Range)
        {
            Area.GridDatas[touched].hasChangedByEat = false;
        }

        ref PhaseState phase = ref Area.Phase;
        phase.Effect = effect;
        phase.EffectDuration = duration;
        phase.EffectPos = cell;
        phase.EffectStep = 0;
        phase.ColorToBomb = color;
        phase.ColorToBombLastTime = Area.CurTime;
        SetGameFlow(TGameFlow.EGameState_EffectTime);
        phase.StateStartTime = Area.CurTime;
        Listener.EffectStarted(effect, cell, color, duration);
    }

    /// <summary>Gives the board back to the player after an effect.</summary>
    public void ReturnToPlay()
    {
        SetGameFlow(TGameFlow.EGameState_Playing);
        Area.Gravity.DropDown();
        if (Area.Phase.NeedCheckEatLine)
        {
            Area.Phase.NeedCheckEatLine = false;
            if (Area.IdleMatches.EatAllLines())
            {
                Area.Score.ProcessTempBlocks();
            }
        }

        ResumeTurn();
    }

    /// <summary>Starts a reshuffle for the player; false while something else runs.</summary>
    public bool PlayAutoResortEffect()
    {
        if (Area.Flow != TGameFlow.EGameState_Playing || !Area.IsAtRest || !Area.Swaps.IsMoveAble())
        {
            return false;
        }

        Area.Reshuffle.Start();
        return true;
    }

    /// <summary>A tutorial step takes the board from the player, or gives it back.</summary>
    public bool HoldForTutorial(bool hold)
    {
        (TGameFlow from, TGameFlow to) = hold
            ? (TGameFlow.EGameState_Playing, TGameFlow.EGameState_FTUE)
            : (TGameFlow.EGameState_FTUE, TGameFlow.EGameState_Playing);
        if (Area.Flow != from)
        {
            return false;
        }

        SetGameFlow(to);
        ResumeTurn();
        return true;
    }

    /// <summary>Each tick: one step of the present phase.</summary>
    public void ProcessState()
    {
        switch (Area.Flow)
        {
            case TGameFlow.EGameState_ResortAnim:
                if (Area.CurTime - Area.Phase.StateStartTime > EffectTimes.ShowNoPossibleExhangeTextTime)
                {
                    Area.Reshuffle.Start();
                }

                break;
            case TGameFlow.EGameState_EffectTime:
                Area.TimedEffects.Process();
                break;
            case TGameFlow.EGameState_BonusPhaseAnim or TGameFlow.EGameState_EndEatingSpecial or TGameFlow.EGameState_EndStepRewarding:
                Area.BonusPhase.ProcessState();
                break;
        }
    }

    /// <summary>A turn only ends while the game is played: one that came to rest before has to be looked at again.</summary>
    private void ResumeTurn()
    {
        if (Area.Turn.Dropping)
        {
            Area.Settling.Request();
        }
    }
}
