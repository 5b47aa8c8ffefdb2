/*
 * Plays small boards to their end and checks how a stage is won, lost, continued or skipped, and
 * what score and stars it leaves. Begin builds a stage whose goal is purple, the digit 1 in the
 * pictures, and starts a game on it. Most tests then make the one swap that meets or misses that
 * goal and let TestPlay.Settle or a loop of Tick carry the game on. Loops of Tick stand where the
 * moment matters, such as a skip in the middle of the bonus phase. Listeners record times, points
 * and the number of endings that the game itself doesn't keep for the test.
 */
using Game.Board;

namespace Board.Tests;

public class StageEndTests
{
    /// <summary>
    /// In the pictures that start with 2134 and 1213, this swap brings the 1 at 1,0 down between
    /// those at 0,1 and 2,1. That collects three purple pieces, just what a goal of 3 asks for.
    /// </summary>
    private static readonly Position From = new(1, 0);
    private static readonly Position To = new(1, 1);

    /// <summary>The last step eats a column of green; purple then falls beside purple.</summary>
    [Fact]
    public void TheChainAfterTheLastStepStillWins()
    {
        // The swap moves the 2 at 1,3 to 0,3, above and below which lie 2s, and the 1 at 0,3 to
        // 1,3. When the three greens are gone, the 1 from 0,0 falls three cells to 0,3 and
        // completes the row with 1,3 and 2,3. No step is left by then, so a game that ended with
        // its last step would be lost.
        BoardGame game = Begin("145\n354\n236\n121\n243", steps: 1, goal: 3);

        Assert.True(game.Swap(new Position(0, 3), new Position(1, 3)));
        TestPlay.Settle(game);

        Assert.True(game.IsWon);
    }

    [Fact]
    public void TheLastGoalHasFlownInWhenTheStageIsWon()
    {
        int collected = 0;
        int won = 0;
        // The listener needs the game and Begin needs the listener, so the variable has to exist
        // first. The lambda touches it only at the two events it looks for, which must not come
        // before Begin has returned.
        BoardGame game = null!;
        game = Begin("2134\n1213\n4341", steps: 9, goal: 3, listener: AnyListener.That((what, _) =>
        {
            // Later reports overwrite earlier ones, so this keeps the time of the last piece
            // collected.
            collected = what == nameof(IBoardListener.GoalCollected) ? game.Area.CurTime : collected;
            won = what == nameof(IBoardListener.GoalsMet) ? game.Area.CurTime : won;
        }));

        Assert.True(game.Swap(From, To));
        TestPlay.Settle(game);

        Assert.True(won >= collected + TestBoard.Settings.GoalFlight, $"{collected} {won}");
    }

    [Fact]
    public void AStageThatAsksForNothingIsWonAtOnce()
    {
        // Begin isn't used, since it would write a purple goal into the stage.
        var game = new BoardGame(TestBoard.Stage("2134\n1213\n4341"), 1, TestBoard.Settings);
        game.Start();
        TestPlay.Settle(game);

        Assert.True(game.IsWon);
    }

    /// <summary>
    /// A goal of 50 is out of reach for one swap, so the game ends by what runs out: the single
    /// step, the bomb that counts down from 1, or both at once.
    /// </summary>
    [Theory]
    [InlineData(1, 0, TGameFailReason.StepLimit)]
    [InlineData(3, 1, TGameFailReason.TimeBombIsBombed)]
    [InlineData(1, 1, TGameFailReason.StepLimitAndTimeBombIsBombed)]
    public void ALostGameGoesOnWithWhatWasMissing(int steps, int countDown, TGameFailReason reason)
    {
        BoardGame game = Begin("2134\n1213\n4341", steps, goal: 50);
        if (countDown > 0)
        {
            // Cyan is none of the picture's colours, so the bomb isn't part of the match that the
            // swap makes.
            TestBoard.Put(game.Area, new Position(3, 2), TSpecialBlock.TimeBomb, TBlockColor.Cyan).TimeBombCountDown = countDown;
        }

        Assert.True(game.Swap(From, To));
        TestPlay.Settle(game);
        Assert.Equal((true, false, reason), (game.IsOver, game.IsWon, game.FailReason));
        Assert.False(game.Swap(new Position(2, 2), new Position(3, 2)));

        Assert.True(game.Continue(5));
        // The 5 steps are added only where steps were missing. With 3 steps and a bomb, one swap
        // leaves 2, and 2 it stays.
        Assert.Equal((false, steps == 1 ? 5 : 2), (game.IsOver, game.StepsLeft));
        TestPlay.Settle(game);
        // A further move has to work and leave the game running, so the bomb that ended it must
        // not end it again.
        Assert.True(TestPlay.PlayHint(game));
        TestPlay.Settle(game);
        Assert.False(game.IsOver);
    }

    /// <summary>Each step left makes a line eater and scores more than the one before, watched or skipped.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    [InlineData(40)]
    [InlineData(100)]
    public void StepsLeftAreWorthTheSameWatchedOrSkipped(int skipAfter)
    {
        var rewards = new Rewards();
        BoardGame game = Begin("2134561\n1213456\n4341562\n6524316", steps: 6, goal: 3, firstStar: 0, rewards);
        Assert.True(game.Swap(From, To));
        // The bonus phase starts when the flow leaves playing, and skipAfter counts ticks from
        // there. With -1 the skip never comes and the phase is watched to its end.
        while (game.Flow == TGameFlow.EGameState_Playing)
        {
            game.Tick();
        }

        for (int i = 0; !game.IsOver; i++)
        {
            if (i == skipAfter)
            {
                Assert.True(game.QuickEnd());
            }

            game.Tick();
        }

        Assert.True(game.IsWon);
        Assert.Equal(0, game.StepsLeft);
        // Of 6 steps the swap uses one. The other five bring 1600, 1700, 1800, 1900 and 2000
        // points, together 9000.
        Assert.Equal(5 * 1500 + 100 * (1 + 2 + 3 + 4 + 5), rewards.Points);
        Assert.False(game.QuickEnd());
    }

    /// <summary>They needn't wait until the pieces have fallen.</summary>
    [Fact]
    public void WhoHasMetTheGoalsHasWonAndCanSkipTheRest()
    {
        int ends = 0;
        // Counts the endings, since a skip must not let the stage end a second time when the ticks
        // below go on.
        BoardGame game = Begin("2134561\n1213456\n4341562\n6524316", steps: 6, goal: 3, listener: AnyListener.That(
            (what, _) => ends += what == nameof(IBoardListener.StageEnded) ? 1 : 0));
        Assert.True(game.Swap(From, To));
        while (!game.AreGoalsMet)
        {
            Assert.False(game.QuickEnd());
            game.Tick();
        }

        Assert.Equal(TGameFlow.EGameState_Playing, game.Flow);
        Assert.True(game.QuickEnd());
        for (int i = 0; i < 400; i++)
        {
            game.Tick();
        }

        Assert.Equal((true, 0, 1), (game.IsWon, game.StepsLeft, ends));
    }

    /// <summary>After the bonus phase the first star is sure; a win without anything left is as good as its score.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void TheBonusPhaseGivesTheFirstStar(bool withSpecial, int stars)
    {
        // One match stays far below the 50,000 points of the first star, as the case with no star
        // shows. A special left on the board brings a bonus phase even though no step is left, and
        // with it the star.
        BoardGame game = Begin("2134\n1213\n4341", steps: 1, goal: 3, firstStar: 50_000);
        if (withSpecial)
        {
            TestBoard.Put(game.Area, new Position(3, 2), TSpecialBlock.EatLineDir0, TBlockColor.Cyan);
        }

        Assert.True(game.Swap(From, To));
        for (int i = 0; i < 1000 && !game.IsOver; i++)
        {
            game.Tick();
        }

        Assert.True(game.IsWon);
        Assert.Equal(stars, game.Stars);
    }

    /// <summary>What the clearing of the board still eats is worth nothing, however long somebody watches.</summary>
    [Fact]
    public void AGameThatIsOverKeepsItsScore()
    {
        BoardGame game = Begin("2134\n1213\n4341", steps: 1, goal: 3);
        TestBoard.Put(game.Area, new Position(3, 2), TSpecialBlock.Virus, TBlockColor.None);

        Assert.True(game.Swap(From, To));
        TestPlay.Settle(game);
        // Taken once the game has settled, so points that still come in while the last pieces fall
        // are part of it.
        int score = game.Score;
        for (int i = 0; i < 100; i++)
        {
            game.Tick();
        }

        Assert.True(game.IsWon);
        Assert.Equal(score, game.Score);
    }

    private static BoardGame Begin(string picture, int steps, int goal, int firstStar = 0, IBoardListener? listener = null)
    {
        StageData stage = TestBoard.Stage(picture, steps);
        stage.CollectColors[0] = TBlockColor.Purple;
        stage.CollectCount[0] = goal;
        stage.StarScore[0] = firstStar;
        // The second and third star are put high, so that a test on stars turns on the first one.
        stage.StarScore[1] = stage.StarScore[2] = 100_000;
        return TestPlay.Begin(stage, listener);
    }

    private sealed class Rewards : SilentListener
    {
        public int Points { get; private set; }

        /// <summary>
        /// A step's reward is at least 1600 points, so the limit of 1500 keeps the smaller scores
        /// of ordinary matches out of the sum.
        /// </summary>
        public override void ScoreAdded(int points, Position cell) => Points += points >= 1500 ? points : 0;
    }
}
