/*
 * Plays out a won stage as a small state machine driven by ProcessState. After the opening
 * animation it fires the remaining specials one at a time; when the board is quiet, leftover steps
 * are launched as new line eaters, and firing begins again. Once no steps are left, Win tops up
 * the score and ends the game. Launched and landed rewards are counted separately in Area.Phase,
 * so QuickEnd can cut in at any point and pay just for those that haven't arrived.
 */
using Foundation;

namespace Game.Board;

/// <summary>After the goals are met: the specials left go off, and the steps left become more of them.</summary>
internal sealed class BonusPhase(GameArea area) : BoardRule(area)
{
    /// <summary>A board that does nothing for so long is given up.</summary>
    private const int StuckAfter = 12000;

    /// <summary>
    /// Read from the current flow each time, so it may change within one method, as QuickEnd
    /// expects.
    /// </summary>
    private bool IsRunning => Area.Flow
        is TGameFlow.EGameState_BonusPhaseAnim or TGameFlow.EGameState_EndEatingSpecial or TGameFlow.EGameState_EndStepRewarding;

    /// <summary>One step of the three bonus phases.</summary>
    public void ProcessState()
    {
        ref PhaseState phase = ref Area.Phase;
        switch (phase.Flow)
        {
            case TGameFlow.EGameState_BonusPhaseAnim when Area.CurTime - phase.StateStartTime > EffectTimes.BonusPhaseAnimTime:
                // Starts the stuck clock afresh, so time spent before the firing phase doesn't
                // count against it.
                phase.LastEndingActTime = Area.CurTime;
                Area.Phases.SetGameFlow(TGameFlow.EGameState_EndEatingSpecial);
                break;
            case TGameFlow.EGameState_EndEatingSpecial when Area.CurTime - phase.LastFireTime > EffectTimes.FireSpecialInterval:
                phase.LastFireTime = Area.CurTime;
                // IsOver is asked only when there was nothing to fire, so a special that can go
                // off always comes before the end.
                if (!FireNext() && IsOver())
                {
                    GoOn();
                }

                break;
            case TGameFlow.EGameState_EndStepRewarding when Area.CurTime - phase.LastStepRewardTime > EffectTimes.StepRewardInterval:
                phase.LastStepRewardTime = Area.CurTime;
                GiveStep();
                break;
        }
    }

    /// <summary>A step reaches its piece.</summary>
    /// <param name="number">It was the first, second … to leave, and is worth the more the later it was.</param>
    public void LandStepReward(LogicBlock? piece, int number)
    {
        // A landing after the end is ignored; if QuickEnd ended the stage, CreditSteps has already
        // paid for it.
        if (Area.Flow == TGameFlow.EGameState_End)
        {
            return;
        }

        // Counted even when there is no piece, so CreditSteps won't pay for this number again.
        Area.Phase.StepRewardsLanded++;
        if (piece is not null)
        {
            piece.Become(Area.GameSeed.Next() % 2 == 0 ? TSpecialBlock.EatLineDir0 : TSpecialBlock.EatLineDir1, piece.color);
            Listener.SpecialMade(piece, SpecialOrigin.StepReward);
            Area.Score.AddProgress(Reward(number), piece.Cell);
        }
    }

    /// <summary>All steps are given; back to firing.</summary>
    public void FireStepRewards()
    {
        // If the flow has moved on in the meantime, this call does nothing.
        if (Area.Flow == TGameFlow.EGameState_EndStepRewarding)
        {
            Area.Phases.SetGameFlow(TGameFlow.EGameState_EndEatingSpecial);
        }
    }

    /// <summary>
    /// The player skips the rest, also of the turn in which the goals were met: every step that hasn't arrived yet is
    /// credited at once.
    /// </summary>
    public bool QuickEnd()
    {
        if (Area.Flow is TGameFlow.EGameState_UnStart or TGameFlow.EGameState_End || !Area.Goals.IsStageFinish())
        {
            return false;
        }

        if (!IsRunning)
        {
            Area.StageEnd.MeetGoals();
        }

        // Asked again because MeetGoals may have moved the flow into a bonus phase.
        if (IsRunning)
        {
            CreditSteps();
        }

        return true;
    }

    private void CreditSteps()
    {
        int points = 0;
        // With 3 launched, 1 landed and 4 steps left, last is 7 and the numbers 2 to 7 are paid.
        // This must be read before SetStepsLeft clears the limit; a negative limit counts as zero.
        int last = Area.Phase.StepRewardCount + Math.Max(Playing.StepLimit, 0);
        for (int number = Area.Phase.StepRewardsLanded + 1; number <= last; number++)
        {
            points += Reward(number);
        }

        SetStepsLeft(0);
        Win(points);
    }

    private static int Reward(int number) => ScorePoints.BonusPhaseStepReward + number * ScorePoints.BonusPhaseStepIncrease;

    private bool FireNext()
    {
        foreach (Position cell in Area.Range)
        {
            // Sealed, eaten or falling pieces are passed over for now; a later call looks at them
            // again.
            if (Area.GetBlock(cell) is { } piece && GameUitil.IsBomb(piece.special) && !Area.IsSealed(cell)
                && !piece.IsEating() && !piece.IsDroping())
            {
                Area.Phase.LastEndingActTime = Area.CurTime;
                Area.Eating.EatBlock(cell, EatLook.Quiet, 0, onlyChangeGridOnce: false, eatSpecial: true);
                return true;
            }
        }

        return false;
    }

    private bool IsOver()
    {
        // Firing a special or launching a step resets this clock. The limit of 12000 milliseconds
        // ends the wait even if the board never comes to rest.
        if (Area.CurTime - Area.Phase.LastEndingActTime > StuckAfter)
        {
            Log.Error($"Stuck in EGameState_EndEatingSpecial in level{Area.Loaded.LoadedStageNum}");
            return true;
        }

        return Area.IsAtRest && Area.CurTime >= Area.Scores.GoalFlightsEnd;
    }

    private void GoOn()
    {
        Area.Score.ProcessTempBlocks();
        // GiveStep brings the limit down to zero, so the next time the firing phase is over this
        // leads to Win.
        if (Playing.StepLimit > 0)
        {
            Area.Phases.SetGameFlow(TGameFlow.EGameState_EndStepRewarding);
        }
        else
        {
            Win(0);
        }
    }

    private void GiveStep()
    {
        // Ticks keep coming while the last rewards are on their way; without this return each
        // would schedule another FireStepRewards.
        if (Playing.StepLimit <= 0)
        {
            return;
        }

        ref PhaseState phase = ref Area.Phase;
        Position cell = Area.Opening.FindRandomPos();
        if (cell.IsAvailable())
        {
            // Raised before it is passed on, so the first reward has number 1.
            phase.StepRewardCount++;
            phase.LastEndingActTime = Area.CurTime;
            Area.Due.Add(DueRule.StepRewardLands, Settings.StepReward, cell, Area.GetBlock(cell), phase.StepRewardCount);
            Listener.StepRewardLaunched(cell, Settings.StepReward);
            SetStepsLeft(Playing.StepLimit - 1);
        }
        else
        {
            // There is no piece for them.
            SetStepsLeft(0);
        }

        // Reached with the last step launched or the rest dropped. After 3 launches the wait is
        // the flight time plus 3 intervals, so firing resumes only after the last reward is due to
        // land.
        if (Playing.StepLimit == 0)
        {
            int pause = phase.StepRewardCount * EffectTimes.StepRewardInterval;
            Area.Due.Add(DueRule.FireStepRewards, Settings.StepReward + pause, cell);
        }
    }

    private void SetStepsLeft(int steps)
    {
        Playing.StepLimit = steps;
        Listener.StepsChanged(steps);
    }

    /// <summary>Whoever has met the goals gets the first star.</summary>
    private void Win(int points)
    {
        Area.Score.ProcessTempBlocks();
        // With a first star at 1000 and progress of 800, 50 points become 200. At a progress of
        // 1200, 0 points stay 0 and nothing is added.
        points = Math.Max(points, Area.Loaded.StarScore[0] - Area.Scores.Progress);
        if (points > 0)
        {
            Area.Scores.Progress += points;
            Listener.ScoreAdded(points, Position.UnAvailablePos);
        }

        Area.StageEnd.EndGameWon();
    }
}
