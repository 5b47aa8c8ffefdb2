using Game.Board;
using Game.Config;

namespace Game.Tests.Pets;

public sealed class PetScoreTests : PetsTest
{
    [Fact]
    public void TheSameMovesScoreMoreWithAPet()
    {
        int alone = ScoreOf("");
        int withOne = ScoreOf("9,5");
        int withAll = ScoreOf("9,5,10,5,11,5,12,5");

        // Half as much again is the most that there can be, if the bonus is added once.
        Assert.True(alone < withOne && withOne < withAll && withAll <= alone * 3 / 2, $"{alone} {withOne} {withAll}");

        int ScoreOf(string pets)
        {
            SwitchTo($"player{pets.Length}");
            DB.SetString("Pets", pets);
            BoardGame game = StartInStage("mechanics/jelly", steps: 30).Game;
            for (int move = 0; move < 4; move++)
            {
                PlayMove();
            }

            return game.Score;
        }
    }
}
