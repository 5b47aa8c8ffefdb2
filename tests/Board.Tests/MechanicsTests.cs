/*
 * Plays the stage files of one folder to the end, ten seeds each, and checks the board between
 * turns. Names lists the files, so a stage put into the folder becomes a case here and in the
 * tests that borrow Names and Load. Play ticks the game and makes a move only when a turn is over.
 */
using Game.Board;

namespace Board.Tests;

/// <summary>Plays the small stage of each mechanic by the hints alone.</summary>
public class MechanicsTests
{
    private static readonly string Folder = Repository.PathOf("content/stages/mechanics");

    public static IEnumerable<string> All => Directory.GetFiles(Folder).Select(path => Path.GetFileNameWithoutExtension(path)).Order();

    public static TheoryData<string> Names => [.. All];

    [Theory]
    [MemberData(nameof(Names))]
    public void TheStageIsSoundAndEveryGameEnds(string name)
    {
        StageData stage = Load(name);
        Assert.Empty(StageCheck.Check(stage, TestBoard.Settings));

        int wins = 0;
        for (int seed = 1; seed <= 10; seed++)
        {
            wins += Play(stage, seed).IsWon ? 1 : 0;
        }

        // One win in ten is enough, as the hints need not play well.
        Assert.True(wins > 0, $"Nobody ever wins {name}");
    }

    public static StageData Load(string name) => StageFile.Read(File.ReadAllText(Path.Combine(Folder, name + ".txt")), name, 1);

    private static BoardGame Play(StageData stage, int seed)
    {
        var game = new BoardGame(stage, seed, TestBoard.Settings);
        game.Start();
        while (!game.IsOver)
        {
            Assert.True(game.Ticks < 50_000, $"Seed {seed} never ends: {game.Flow}");
            game.Tick();
            if (game.IsTurnOver)
            {
                // Checked before the hint moves a piece: the kept counts must be right, and no
                // line may be left standing.
                Assert.True(game.Area.Counters.Recount(), $"Seed {seed}: the counts are wrong");
                Assert.DoesNotContain(TestBoard.Pieces(game.Area), piece => game.Area.MatchFinder.CheckEatLine(piece.Cell, new Match()));
                TestPlay.PlayHint(game);
            }
        }

        return game;
    }
}
