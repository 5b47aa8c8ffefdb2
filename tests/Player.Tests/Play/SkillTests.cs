using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;

namespace Player.Tests.Play;

public sealed class SkillTests : PlayerTest
{
    public SkillTests() => StartBefore(newest: 5);

    /// <param name="swaps">S makes a special, m misses one that was hinted, p is plain with none to be had, F fires one.</param>
    [Theory]
    [InlineData("SS", "FoundBombs KeepGettingBombs")]
    [InlineData("SpS", "FoundBombs")]
    [InlineData("pppppppmmm", "")]
    [InlineData("mmmmmm", "NoBomb MissBomb MissBomb MissBomb")]
    [InlineData("mmmFmmm", "MissBomb MissBomb MissBomb")]
    public void SpecialsMadeAndMissedMoveTheDifficultyScore(string swaps, string expected)
    {
        SkillWatch watch = Begin("trials/fenced");
        foreach (char swap in swaps)
        {
            if (swap == 'F')
            {
                watch.SwapFiredSpecial();
            }
            else
            {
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
        SkillWatch watch = Begin(file);
        for (int i = 0; i < moves; i++)
        {
            watch.TurnEnded(default);
        }

        Assert.Equal(expected, Recorded());
    }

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

    [Theory]
    [InlineData(5, 2, 0f)]
    [InlineData(5, 3, 0.1f)]
    [InlineData(5, 7, 0.2f)]
    [InlineData(6, 7, 0f)]
    public void OnlyTheNewestStageHasABandOfDifficulty(int newest, int failures, float share)
    {
        Begin("trials/fenced");
        User.StageAvailableCount = newest;
        StageStatistics played = User.GameStatistics!.GetStageStatistics();
        played.FaileCount = failures - 1;
        played.FaileCount2 = 1;

        Assert.Equal(share, GameDifficulty.OfCurrentStage());
    }

    private static SkillWatch Begin(string file)
    {
        GlobalVars.CurStageNum = 5;
        ScriptedStages.Replace(5, file);
        GlobalVars.CurStageData = StageLoader.LoadCurrentStage()!;
        BoardGame? game = null;
        var watch = new SkillWatch(() => game!, new GameRuntimeStatistics());
        game = new BoardGame(GlobalVars.CurStageData, seed: 1, CapsConfig.Instance.BoardSettings, player: null, watch);
        return watch;
    }

    private static string Recorded() =>
        string.Join(' ', User.HardScoresCountArray.SelectMany((times, reason) => Enumerable.Repeat((HardScores)reason, times)));
}
