namespace Game.Board;

/// <summary>Decides whether a game at rest is won, lost, or goes on.</summary>
internal sealed class StageEnd(GameArea area) : BoardRule(area)
{
    /// <summary>Between the pieces of a row when a won board is cleared.</summary>
    private const int SweepInterval = 60;

    /// <summary>A turn has ended: tells of it, starts the counts of the next, and has the end of the stage looked at.</summary>
    public void OnGameDropFinish()
    {
        Area.Score.ProcessTempBlocks();
        Listener.TurnEnded(Area.Scores);
        Area.Scores.ClearMove();
        Area.Hints.ClearHelpPoint();
        Area.Phase.Effect = TSpecialEffect.ENone;
        Area.Turn.NeedCheckStageFinished = true;
    }

    /// <summary>Each tick: at real rest, goals first, then time bombs, then steps.</summary>
    public void CheckStageFinish()
    {
        if (!Area.Turn.NeedCheckStageFinished || Area.IsEdited || !Area.Settling.IsTurnOver || Area.CurTime < Area.Scores.GoalFlightsEnd)
        {
            return;
        }

        Area.Turn.NeedCheckStageFinished = false;
        bool isOutOfSteps = Area.Swaps.CheckLimit();
        if (Area.Goals.IsStageFinish())
        {
            MeetGoals();
        }
        else if (Area.Turn.TimeBombIsBombed)
        {
            EndGameFailed(isOutOfSteps ? TGameFailReason.StepLimitAndTimeBombIsBombed : TGameFailReason.TimeBombIsBombed);
        }
        else if (isOutOfSteps)
        {
            EndGameFailed(TGameFailReason.StepLimit);
        }
    }

    /// <summary>The game is lost.</summary>
    public void EndGameFailed(TGameFailReason reason)
    {
        Area.Phase.FailReason = reason;
        Area.Phases.SetGameFlow(TGameFlow.EGameState_End);
        Listener.StageEnded(won: false, reason);
    }

    /// <summary>The game is won, the bonus phase included. The board is cleared row by row, every other one from the right.</summary>
    public void EndGameWon()
    {
        Area.Phase.IsWon = true;
        Area.Phases.SetGameFlow(TGameFlow.EGameState_End);
        foreach (Position cell in Area.Range)
        {
            int place = cell.y % 2 == 0 ? cell.x - Area.Range.XStart : Area.Range.XEnd - cell.x;
            Area.GetBlock(cell)?.Eat(place * SweepInterval);
        }

        Listener.StageEnded(won: true, TGameFailReason.None);
    }

    /// <summary>Plays on after a loss: more steps, more time for the bombs, or both, as it was lost.</summary>
    public bool Continue(int steps)
    {
        TGameFailReason reason = Area.Phase.FailReason;
        bool forSteps = reason is TGameFailReason.StepLimit or TGameFailReason.StepLimitAndTimeBombIsBombed;
        bool forBombs = reason is TGameFailReason.TimeBombIsBombed or TGameFailReason.StepLimitAndTimeBombIsBombed;
        if (Area.Flow != TGameFlow.EGameState_End || steps <= 0 || !forSteps && !forBombs)
        {
            return false;
        }

        if (forSteps)
        {
            Area.AddStep(steps);
        }

        if (forBombs)
        {
            Area.TimeBombs.AddTimeBombCountDownStep(steps);
        }

        Area.Phase.FailReason = TGameFailReason.None;
        Area.Phases.SetGameFlow(TGameFlow.EGameState_Playing);
        return true;
    }

    /// <summary>The player gives up.</summary>
    public bool Quit()
    {
        if (Area.Flow == TGameFlow.EGameState_End)
        {
            return false;
        }

        EndGameFailed(TGameFailReason.QuitBySelf);
        return true;
    }

    /// <summary>The goals are met: the bonus phase follows, unless nothing is left for it.</summary>
    public void MeetGoals()
    {
        Area.EndOfTurn.OnStageFinished();
        Listener.GoalsMet(Playing.StepLimit);
        if (Playing.StepLimit > 0 || HasSpecial())
        {
            Area.Hints.ClearHelpPoint();
            Area.Phases.SetGameFlow(TGameFlow.EGameState_BonusPhaseAnim);
        }
        else
        {
            EndGameWon();
        }
    }

    private bool HasSpecial()
    {
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { special: not TSpecialBlock.Normal })
            {
                return true;
            }
        }

        return false;
    }
}
