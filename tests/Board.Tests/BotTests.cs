/*
 * Lets automatic players finish whole games and compares the results. ChancePlayer is the
 * yardstick that Bot and TryingPlayer have to beat; the other tests pin the bot's score, its
 * taught opening and its indifference to the step limit. Open makes each board from a stage and a
 * seed, and the players take a seed too, so a run can be repeated exactly.
 */
using BoardBot;
using Game.Board;

namespace Board.Tests;

public class BotTests
{
    private const int Games = 16;

    [Theory]
    [MemberData(nameof(MechanicsTests.Names), MemberType = typeof(MechanicsTests))]
    public void ItWinsSoonerThanChance(string name)
    {
        StageData stage = MechanicsTests.Load(name);
        Assert.True(StepsOf(seed => new Bot(seed) { SkipsBonus = true }) < StepsOf(seed => new ChancePlayer(seed) { SkipsBonus = true }));

        // A lost game counts as twice the step limit, so it weighs more than a win with the last
        // step. With a limit of 20, a win after 12 steps adds 12 and a loss adds 40.
        int StepsOf(Func<int, AutoPlayer> player) =>
            Enumerable.Range(1, Games).Select(seed => player(seed).Play(Open(stage, seed))).Sum(game => game.IsWon ? game.StepsUsed : 2 * stage.StepLimit);
    }

    [Theory]
    [InlineData("jelly")]
    [InlineData("nut")]
    [InlineData("flower")]
    public void TheSecondPlayerIsADecentOneToo(string name)
    {
        StageData stage = MechanicsTests.Load(name);
        // With 16 games, the margin is 4 more wins than chance gets.
        Assert.True(WinsOf(seed => new TryingPlayer(seed) { SkipsBonus = true }) >= WinsOf(seed => new ChancePlayer(seed) { SkipsBonus = true }) + Games / 4);

        int WinsOf(Func<int, AutoPlayer> player) => Enumerable.Range(1, Games).Count(seed => player(seed).Play(Open(stage, seed)).IsWon);
    }

    /// <summary>All stages are tuned to it. Who has to change this figure has to run ./stages tune and table on all of them.</summary>
    [Fact]
    public void ItsPlayStaysAsItIs() =>
        Assert.Equal(284_900, new[] { "nut", "stone", "time-bomb", "flower", "bee" }.Sum(name => new Bot(1).Play(Open(MechanicsTests.Load(name), 1)).Score));

    [Fact]
    public void ItMakesTheTaughtSwapsAndThenGoesItsOwnWays()
    {
        StageData stage = MechanicsTests.Load("jelly");
        Move[] taught = MovesOf(new ChancePlayer(1), stage)[..2];
        // MovesOf opens the same board each time, so the taught swaps fit in all games, and any
        // difference after them comes from the player's seed.
        Move[][] games = [.. Enumerable.Range(1, Games).Select(seed => MovesOf(new Bot(seed) { Taught = taught }, stage))];

        Assert.All(games, moves => Assert.Equal(taught, moves[..2]));
        Assert.True(games.DistinctBy(moves => string.Join(' ', moves)).Count() > 1);
    }

    [Theory]
    [InlineData("nut")]
    [InlineData("time-bomb")]
    public void AGameWithManyStepsTellsHowOneWithFewGoes(string name)
    {
        const int Few = 15;
        StageData stage = MechanicsTests.Load(name);
        StageData shorter = stage.Copy();
        shorter.StepLimit = Few;
        foreach (int seed in Enumerable.Range(1, Games))
        {
            GameReport whole = new Bot(seed).Play(Open(stage, seed));
            GameReport cut = new Bot(seed).Play(Open(shorter, seed));
            // The long game is judged as if it had ended after 15 steps: a win at step 18 counts
            // as no win, and the reports are compared at step 15. This holds as long as the bot
            // doesn't let the steps left sway its moves.
            Assert.Equal((cut.IsWon, cut.After(Few)), (whole.IsWon && whole.StepsUsed <= Few, whole.After(Few)));
        }
    }

    private static BoardGame Open(StageData stage, int seed) => new(stage, seed, TestBoard.Settings);

    private static Move[] MovesOf(AutoPlayer player, StageData stage)
    {
        BoardGame game = Open(stage, seed: 1);
        player.Play(game);
        return Move.AllOf(game);
    }
}
