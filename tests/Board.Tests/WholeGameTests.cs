/*
 * Plays whole games by taking the hinted move whenever the board rests, then compares state
 * hashes. One test feeds the recorded inputs of a game to a second one with the same seed; the
 * other copies a running game and plays both on. Both expect the two games to end with the same
 * hash.
 */
using Game.Board;

namespace Board.Tests;

public class WholeGameTests
{
    [Fact]
    public void AGameIsPlayedToItsEndAndReplaysToTheSame()
    {
        for (int seed = 1; seed <= 30; seed++)
        {
            BoardGame game = Play(seed);
            var again = new BoardGame(PlainStage(), seed, TestBoard.Settings);
            foreach (BoardInput input in game.Inputs)
            {
                // An input recorded at tick 50 is given after exactly 50 ticks, in the state in
                // which it was made; a tick sooner or later could change the result.
                while (again.Ticks < input.Tick)
                {
                    again.Tick();
                }

                again.Do(input);
            }

            // The game ran on after its last input, so the replay must catch up before the hashes
            // can be compared.
            while (again.Ticks < game.Ticks)
            {
                again.Tick();
            }

            Assert.Equal(game.Hash(), again.Hash());
        }
    }

    /// <summary>The copy is taken in the middle of a fall, and neither game disturbs the other.</summary>
    [Fact]
    public void ACopyGoesOnAsItsOriginalDoes()
    {
        var game = new BoardGame(PlainStage(), 3, TestBoard.Settings);
        game.Start();
        while (!game.Area.Settling.IsMoving)
        {
            game.Tick();
            TestPlay.PlayHint(game);
        }

        BoardGame copy = game.Copy();
        PlayOn(game);
        PlayOn(copy);

        Assert.Equal(game.Hash(), copy.Hash());
    }

    /// <summary>
    /// Built anew for each call, so the replay is not handed the stage object of the game it
    /// repeats.
    /// </summary>
    private static StageData PlainStage()
    {
        var stage = new StageData { ColorCount = 5, StepLimit = 12, StarScore = { [0] = 5000 } };
        for (int x = 0; x < 9; x++)
        {
            stage.ExtendBirths[x] = [TSpecialBlock.Normal];
            for (int y = 0; y < 9; y++)
            {
                stage.GridData[x, y] = GridFlag.GenerateCap;
            }
        }

        stage.CollectColors[0] = TBlockColor.Blue;
        stage.CollectCount[0] = 30;
        return stage;
    }

    private static BoardGame Play(int seed)
    {
        var game = new BoardGame(PlainStage(), seed, TestBoard.Settings);
        game.Start();
        PlayOn(game);
        return game;
    }

    private static void PlayOn(BoardGame game)
    {
        while (!game.IsOver)
        {
            // Turns an endless game into a failure that names its seed.
            Assert.True(game.Ticks < 100_000, $"Seed {game.Seed} never ends");
            game.Tick();
            if (game.Flow == TGameFlow.EGameState_Playing && game.Area.IsAtRest)
            {
                TestPlay.PlayHint(game);
            }
        }
    }
}
