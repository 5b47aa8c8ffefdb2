/*
 * Turns the events of a try into counters on its statistics, records and totals of the local user,
 * and changes of the user's hard score. Swap, turn and phase events come in through the overrides,
 * while CountWrongClick and BookWin are called directly. Think time runs from dropEndTime, set
 * when play opens or a turn ends, to the next accepted swap. GoalsMet has to come before BookWin,
 * which books the two step counts stored there.
 */
using Game.App;
using Game.Board;
using Game.Config;

namespace Game.Play;

/// <summary>Keeps the statistics of a try, and tells the player's difficulty score what they say of their skill.</summary>
internal sealed class SkillWatch(StageTry stage) : SilentListener
{
    /// <summary>A hint of so many cells makes a special.</summary>
    private const int SpecialHint = 4;

    /// <summary>With less jelly than this a stage isn't about jelly.</summary>
    private const int JellyStage = 4;

    /// <summary>
    /// Both are taken when the goals are met, so steps counted after that don't reach the booking.
    /// </summary>
    private int _stepsUsedAtGoals;
    private int _stepsLeftAtGoals;

    private GameRuntimeStatistics Counts => stage.Statistics;

    private float Now => stage.Game.Area.CurTime / 1000f;

    /// <summary>What the pace of a won stage says; nothing for a usual one.</summary>
    public static HardScores? JudgePace(float thinkTime, int steps) => (thinkTime / steps) switch
    {
        > 3.3f => HardScores.SlowAct2,
        > 2.3f => HardScores.SlowAct1,
        < 0.8f => HardScores.FastAct2,
        < 1.3f => HardScores.FastAct1,
        _ => null,
    };

    /// <summary>
    /// The count rises before the test, so two wrong clicks are free and later ones are recorded,
    /// until a started swap sets it back to zero.
    /// </summary>
    public void CountWrongClick() => Record(HardScores.WrongClick, ++Counts.wrongClickCount > 2);

    public void BookWin(bool hadBonusPhase)
    {
        LocalUser user = LocalUser.Current;
        if (!GlobalVars.AutoJumpStage)
        {
            user.GameStatistics?.GetStageStatistics().UseSteps = _stepsUsedAtGoals;
        }

        user.GameStatistics?.LeftZeroStepInGame += hadBonusPhase ? 0 : 1;
        user.TotalStep += _stepsUsedAtGoals;
        DB.SetInt("TotalStep", user.TotalStep);
        // Refused swaps must exceed a third of the steps: with 10 steps, 4 refusals give 12 and
        // count, 3 give 9 and don't.
        Record(HardScores.WrongMoves, _stepsUsedAtGoals < 3 * Counts.wrongMoveTotalCount);
        // A thinkTime of 30 over 12 steps is 2.5 a step, which is SlowAct1; from 1.3 to 2.3 the
        // score stays.
        if (JudgePace(Counts.thinkTime, _stepsUsedAtGoals) is { } pace)
        {
            user.ChangeHardScore(pace);
        }

        PurchaseTest.CountWin(_stepsLeftAtGoals, playedOn: Counts.addStepCount > 0);
        Counts.End();
    }

    public override void PhaseChanged(TGameFlow phase)
    {
        if (phase == TGameFlow.EGameState_Playing)
        {
            // The first swap has no ended turn before it, so its think time starts here.
            Counts.dropEndTime = Now;
        }
    }

    public override void SwapStarted(Position from, Position to, int duration) => Counts.wrongClickCount = 0;

    public override void SwapRefused(Position from, Position to, int duration)
    {
        Counts.wrongMoveTotalCount++;
        // Two refusals in a row are enough; an accepted swap clears this run but not the total
        // above.
        Record(HardScores.WrongMove, ++Counts.wrongMoveCount >= 2);
    }

    public override void SwapAccepted(Position from, Position to)
    {
        Counts.useStep++;
        Counts.thinkTime += Now - Counts.dropEndTime;
        Counts.wrongMoveCount = 0;
        LocalUser.Current.GameStatistics?.TotalMoveSteps += 1;
    }

    public override void SwapMatched(TSpecialBlock made, int hinted)
    {
        if (made != TSpecialBlock.Normal)
        {
            TriggerGetBomb();
        }
        else
        {
            TriggerMatchWithoutBomb(hinted);
        }
    }

    public override void SwapFiredSpecial() => ClearNoBombCount();

    public override void TurnEnded(ScoreState move)
    {
        Counts.dropEndTime = Now;
        JudgeAim(move);
        if (LocalUser.Current.GameStatistics is { } best)
        {
            best.MaxOneStepEatIce = Math.Max(best.MaxOneStepEatIce, move.EatIceCount);
            best.MaxOneStepEatBottle = Math.Max(best.MaxOneStepEatBottle, move.EatBootleCount);
            best.MaxOneStepEatCage = Math.Max(best.MaxOneStepEatCage, move.EatCageCount);
            best.MaxOneStepEatColorBomb = Math.Max(best.MaxOneStepEatColorBomb, move.EatColorBombCount);
            best.MaxOneStepEatTimeBomb = Math.Max(best.MaxOneStepEatTimeBomb, move.EatOneStepTimeBomb);
            best.MaxOneStepEatCream = Math.Max(best.MaxOneStepEatCream, move.EatCreameCount);
            best.MaxCombo = Math.Max(best.MaxCombo, move.ComboCount);
        }
    }

    public override void GoalsMet(int stepsLeft) => (_stepsUsedAtGoals, _stepsLeftAtGoals) = (stage.StepsUsed, stepsLeft);

    private static void Record(HardScores reason, bool holds)
    {
        if (holds)
        {
            LocalUser.Current.ChangeHardScore(reason);
        }
    }

    private void ClearNoBombCount() => Counts.noBombStepCount = 0;

    private void TriggerGetBomb()
    {
        Record(HardScores.KeepGettingBombs, ++Counts.getBombKeepCount > 1);
        Record(HardScores.FoundBombs, ++Counts.getBombCount > 1);
    }

    private void TriggerMatchWithoutBomb(int hinted)
    {
        // A plain match ends the run of specials whatever was hinted, but only a hint of four or
        // more cells counts as a missed chance. MissBomb is recorded from the fourth on, NoBomb
        // from the sixth unless a fired special has cleared its count.
        Counts.getBombKeepCount = 0;
        if (hinted >= SpecialHint)
        {
            Record(HardScores.MissBomb, ++Counts.missBombStepCount > 3);
            Record(HardScores.NoBomb, ++Counts.noBombStepCount > 5);
        }
    }

    /// <summary>Whether the player seems to know what the stage asks for.</summary>
    private void JudgeAim(ScoreState move)
    {
        GameArea area = stage.Game.Area;
        int misses = Counts.noCollectStepCount = move.EatIceCount > 0 ? 0 : Counts.noCollectStepCount + 1;
        if (area.Stage is { JellyCount: >= JellyStage, MinBeeCount: 0 })
        {
            Record(HardScores.WrongCollectIce, misses > 2);
            // The third miss is recorded and the count starts again, so the next record takes
            // three more turns without ice.
            Counts.noCollectStepCount = misses > 2 ? 0 : misses;
        }
        else if (HasNuts(area))
        {
            // Nothing is reset here: from the tenth miss on each further one is recorded, until a
            // turn eats ice.
            Record(HardScores.WrongCollectNut, misses >= 10);
        }
        else
        {
            Record(HardScores.WrongCollectColor, misses > 2 && GameUitil.IsPlainColor(area.Stage.CollectColors[0]));
        }
    }

    private static bool HasNuts(GameArea area)
    {
        foreach (Position cell in area.Range)
        {
            if (area.GetBlock(cell) is { special: TSpecialBlock.Nut })
            {
                return true;
            }
        }

        return false;
    }
}
