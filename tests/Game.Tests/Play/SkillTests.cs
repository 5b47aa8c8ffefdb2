/*
 * Checks how a player's moves, pace and failures turn into entries of the difficulty score. Most
 * tests start a stage and either report moves straight to its SkillWatch, without touching the
 * board, or win it, and then read the outcome through Recorded. The pace of a win and the share
 * for failures are checked by calling JudgePace and GameDifficulty directly.
 */
using Game.Board;
using Game.Config;
using Game.Play;

namespace Game.Tests.Play;

public sealed class SkillTests : HeadlessGame
{
    /// <param name="swaps">S makes a special, m misses one that was hinted, p is plain with none to be had, F fires one.</param>
    [Theory]
    [InlineData("SS", "FoundBombs KeepGettingBombs")]
    [InlineData("SpS", "FoundBombs")]
    [InlineData("pppppppmmm", "")]
    [InlineData("mmmmmm", "NoBomb MissBomb MissBomb MissBomb")]
    [InlineData("mmmFmmm", "MissBomb MissBomb MissBomb")]
    public void SpecialsMadeAndMissedMoveTheDifficultyScore(string swaps, string expected)
    {
        SkillWatch watch = StartInStage("trials/fenced").Skill;
        foreach (char swap in swaps)
        {
            if (swap == 'F')
            {
                // Firing a special breaks a row of misses: six in a row record NoBomb and three
                // MissBomb, but with F in the middle the NoBomb is missing.
                watch.SwapFiredSpecial();
            }
            else
            {
                // A swap counts as a miss when it makes a Normal although 4 was hinted; with 3
                // hinted there was no special to be had.
                watch.SwapMatched(swap == 'S' ? TSpecialBlock.Bomb : TSpecialBlock.Normal, hinted: swap == 'p' ? 3 : 4);
            }
        }

        Assert.Equal(expected, Recorded());
    }

    [Theory]
    [InlineData("mechanics/jelly", 5, "WrongCollectIce")]
    [InlineData("mechanics/nut", 10, "WrongCollectNut")]
    [InlineData("trials/fenced", 4, "WrongCollectColor WrongCollectColor")]
    [InlineData("mechanics/stone", 10, "")]
    public void MovesThatMissTheGoalAreJudgedByTheKindOfStage(string file, int moves, string expected)
    {
        SkillWatch watch = StartInStage(file).Skill;
        for (int i = 0; i < moves; i++)
        {
            // The default value reports a turn that brought nothing towards the goal.
            watch.TurnEnded(default);
        }

        Assert.Equal(expected, Recorded());
    }

    [Fact]
    public void TimeUnderAWindowIsNoTimeToThink()
    {
        StageTry stage = StartInStage("trials/one-move", steps: 1);
        GameLogic.Singleton!.PauseGame();
        Play(10);
        GameLogic.Singleton.ResumeGame(needShowUI: true);
        WinStage();

        // The upper bound lies just below 0.8 seconds a step, where FastAct2 turns into FastAct1;
        // the ten paused seconds would go far beyond it.
        Assert.InRange(stage.Statistics.thinkTime, 0.1, 0.79);
        Assert.Contains("FastAct2", Recorded());
    }

    /// <summary>
    /// The time is judged per step: 4.6 seconds over 2 steps are 2.3 each and record nothing, while
    /// 3.3 over one step is slow. With no steps, 0.1 seconds gives SlowAct2 and no time at all
    /// gives nothing.
    /// </summary>
    [Theory]
    [InlineData(0f, 0, null)]
    [InlineData(0.1f, 0, HardScores.SlowAct2)]
    [InlineData(0.79f, 1, HardScores.FastAct2)]
    [InlineData(0.8f, 1, HardScores.FastAct1)]
    [InlineData(1.3f, 1, null)]
    [InlineData(4.6f, 2, null)]
    [InlineData(3.3f, 1, HardScores.SlowAct1)]
    public void ThePaceOfAWinIsJudgedByTheTimeForAStep(float thinkTime, int steps, HardScores? expected) =>
        Assert.Equal(expected, SkillWatch.JudgePace(thinkTime, steps));

    /// <summary>
    /// The stage played is number 5. With 5 as the newest, 2 failures give nothing, 3 give 0.1 and
    /// 7 give 0.2; once 6 is open, even 7 give nothing.
    /// </summary>
    [Theory]
    [InlineData(5, 2, 0f)]
    [InlineData(5, 3, 0.1f)]
    [InlineData(5, 7, 0.2f)]
    [InlineData(6, 7, 0f)]
    public void OnlyTheNewestStageHasABandOfDifficulty(int newest, int failures, float share)
    {
        StartInStage("trials/fenced");
        LocalUser.Current.StageAvailableCount = newest;
        // The failures are split over both counters, 3 being 2 and 1, so a share worked out from
        // FaileCount alone would come out too low.
        StageStatistics played = LocalUser.Current.GameStatistics!.GetStageStatistics();
        (played.FaileCount, played.FaileCount2) = (failures - 1, 1);

        Assert.Equal(share, GameDifficulty.OfCurrentStage());
    }

    /// <summary>
    /// The index in the array is the reason and the value is how often it was recorded, so two
    /// records give the name twice. The names come in the order of the enum, not of time.
    /// </summary>
    private static string Recorded() =>
        string.Join(' ', LocalUser.Current.HardScoresCountArray.SelectMany((times, reason) => Enumerable.Repeat((HardScores)reason, times)));
}
