/*
 * Follows one try through the board's events, keeps its counters in the shared
 * GameRuntimeStatistics, and changes the player's hard score as soon as a counter passes its
 * threshold. Time is measured from the board's last rest to the next accepted swap. GoalsMet
 * stores the steps used and left, and BookWin later judges the whole try by them, so it has to run
 * after GoalsMet.
 */
using Game.App;
using Game.Board;
using Game.Config;

namespace Game.Play;

/// <summary>Keeps the statistics of a try, and tells the player's difficulty score what they say of their skill.</summary>
/// <param name="game">Is made after its listeners.</param>
internal sealed class SkillWatch(Func<BoardGame> game, GameRuntimeStatistics counts) : SilentListener
{
    /// <summary>A hint of so many cells makes a special.</summary>
    private const int SpecialHint = 4;

    /// <summary>With less jelly than this a stage isn't about jelly.</summary>
    private const int JellyStage = 4;

    private int _stepsUsedAtGoals;
    private int _stepsLeftAtGoals;

    /// <summary>
    /// The board's clock counts in milliseconds; the statistics are in seconds.
    /// </summary>
    private float Now => game().Area.CurTime / 1000f;

    /// <summary>What the pace of a won stage says; nothing for a usual one.</summary>
    public static HardScores? JudgePace(float thinkTime, int steps) => (thinkTime / steps) switch
    {
        > 3.3f => HardScores.SlowAct2,
        > 2.3f => HardScores.SlowAct1,
        < 0.8f => HardScores.FastAct2,
        < 1.3f => HardScores.FastAct1,
        _ => null,
    };

    public void CountWrongClick()
    {
        counts.wrongClickCount++;
        // Recorded at the third wrong click in a row and at each further one, until a swap starts.
        Record(HardScores.WrongClick, counts.wrongClickCount > 2);
    }

    public void BookWin(bool hadBonusPhase)
    {
        LocalUser user = LocalUser.Current;
        if (!GlobalVars.AutoJumpStage)
        {
            // An automatically skipped stage leaves the stage's UseSteps alone, while the totals
            // and scores below are still booked.
            user.GameStatistics?.GetStageStatistics().UseSteps = _stepsUsedAtGoals;
        }

        user.GameStatistics?.LeftZeroStepInGame += hadBonusPhase ? 0 : 1;
        user.TotalStep += _stepsUsedAtGoals;
        // Holds when more than a third of the steps used is matched by refused swaps: with 20
        // steps, 7 refusals are enough (20 < 21) and 6 are not.
        Record(HardScores.WrongMoves, _stepsUsedAtGoals < 3 * counts.wrongMoveTotalCount);
        if (JudgePace(counts.thinkTime, _stepsUsedAtGoals) is { } pace)
        {
            user.ChangeHardScore(pace);
        }

        // Steps bought to play on make the win no easy one, so the purchase test then takes
        // nothing away.
        PurchaseTest.CountWin(_stepsLeftAtGoals, playedOn: counts.addStepCount > 0);
        counts.End();
    }

    public override void PhaseChanged(TGameFlow phase)
    {
        if (phase == TGameFlow.EGameState_Playing)
        {
            counts.dropEndTime = Now;
        }
    }

    public override void SwapStarted(Position from, Position to, int duration) => counts.wrongClickCount = 0;

    public override void SwapRefused(Position from, Position to, int duration)
    {
        counts.wrongMoveTotalCount++;
        counts.wrongMoveCount++;
        Record(HardScores.WrongMove, counts.wrongMoveCount >= 2);
    }

    public override void SwapAccepted(Position from, Position to)
    {
        counts.useStep++;
        // A refused swap doesn't move dropEndTime, so the time spent on it counts as thinking. A
        // rest at 12.0 and an accepted swap at 14.5 add 2.5 seconds.
        counts.thinkTime += Now - counts.dropEndTime;
        counts.wrongMoveCount = 0;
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

    /// <summary>
    /// Only firing a special ends this streak; making one does not.
    /// </summary>
    public override void SwapFiredSpecial() => ClearNoBombCount();

    public override void TurnEnded(ScoreState move)
    {
        counts.dropEndTime = Now;
        // Runs even when the player has no statistics, since the hard score doesn't depend on
        // them.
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

    public override void GoalsMet(int stepsLeft)
    {
        // Taken at this moment so that BookWin doesn't see steps used or left after the goals were
        // met.
        _stepsUsedAtGoals = game().StepsUsed;
        _stepsLeftAtGoals = stepsLeft;
    }

    private static void Record(HardScores reason, bool holds)
    {
        if (holds)
        {
            LocalUser.Current.ChangeHardScore(reason);
        }
    }

    private void ClearNoBombCount() => counts.noBombStepCount = 0;

    private void TriggerGetBomb()
    {
        counts.getBombKeepCount++;
        counts.getBombCount++;
        // The second special in a row meets both conditions. A plain match ends the row but not
        // the total, so FoundBombs is then recorded alone.
        Record(HardScores.KeepGettingBombs, counts.getBombKeepCount > 1);
        Record(HardScores.FoundBombs, counts.getBombCount > 1);
    }

    private void TriggerMatchWithoutBomb(int hinted)
    {
        counts.getBombKeepCount = 0;
        if (hinted >= SpecialHint)
        {
            // A hint of 3 cells changes neither counter. From 4 on both grow, but only
            // noBombStepCount is ever set back, so MissBomb is recorded at each miss from the
            // fourth of the try.
            counts.missBombStepCount++;
            counts.noBombStepCount++;
            Record(HardScores.MissBomb, counts.missBombStepCount > 3);
            Record(HardScores.NoBomb, counts.noBombStepCount > 5);
        }
    }

    /// <summary>Whether the player seems to know what the stage asks for.</summary>
    private void JudgeAim(ScoreState move)
    {
        GameArea area = game().Area;
        int misses = counts.noCollectStepCount = move.EatIceCount > 0 ? 0 : counts.noCollectStepCount + 1;
        if (area.Stage is { JellyCount: >= JellyStage, MinBeeCount: 0 })
        {
            Record(HardScores.WrongCollectIce, misses > 2);
            // Starting again at 0 makes a jelly stage record once per three misses in a row. The
            // other two branches don't reset, so they can record at every further miss.
            counts.noCollectStepCount = misses > 2 ? 0 : misses;
        }
        else if (HasNuts(area))
        {
            Record(HardScores.WrongCollectNut, misses >= 10);
        }
        else
        {
            Record(HardScores.WrongCollectColor, misses > 2 && GameUitil.IsPlainColor(area.Stage.CollectColors[0]));
        }
    }

    private static bool HasNuts(GameArea area)
    {
        // Looks at the board as it is now, so once the last nut is gone the turn is judged by
        // colour instead.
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
