/*
 * Gathers the sentences of all stage checks into one list. Check gives up early on a board without
 * cells; otherwise building the list runs each check to its end, in the order written.
 * CheckNumbers judges values that need no look at the cells, while CheckOpening comes last and
 * sets up a real BoardGame to judge its first board.
 */
namespace Game.Board;

/// <summary>Finds what makes a stage unplayable or unfair.</summary>
public static class StageCheck
{
    private const int FewestColors = 3;

    /// <summary>One sentence for each fault; none for a sound stage.</summary>
    public static IReadOnlyList<string> Check(StageData stage, BoardSettings settings)
    {
        if (PlayRange.Of(stage).Width == 0)
        {
            return ["The board has no cells."];
        }

        return
        [
            .. CheckNumbers(stage),
            .. CellCheck.Check(stage, settings),
            .. PictureCheck.Check(stage),
            .. RefillCheck.Check(stage),
            .. NutCheck.Check(stage),
            .. GoalCheck.Check(stage, settings),
            .. BirthCheck.Check(stage),
            .. CheckOpening(stage, settings),
        ];
    }

    private static IEnumerable<string> CheckNumbers(StageData stage)
    {
        if (stage.StepLimit <= 0)
        {
            yield return "It has no steps, so it can't be lost.";
        }

        if (stage.ColorCount < FewestColors)
        {
            yield return $"With {stage.ColorCount} colours lines can't be avoided.";
        }

        // The three scores must rise strictly from above 0: 100, 200, 300 passes, but 100, 200,
        // 200 is reported.
        if (stage.StarScore[0] <= 0 || stage.StarScore[1] <= stage.StarScore[0] || stage.StarScore[2] <= stage.StarScore[1])
        {
            yield return "Each star has to ask for a higher score than the one before.";
        }
    }

    /// <summary>Opens the board as a game would.</summary>
    private static IEnumerable<string> CheckOpening(StageData stage, BoardSettings settings)
    {
        // Asks for seed 1 if the stage names none, which is a Seed of 0, and passes 0 if it has
        // its own.
        var game = new BoardGame(stage, BoardGame.ChooseSeed(stage, wanted: stage.Seed == 0 ? 1 : 0), settings);
        if (!game.Area.Hints.Help())
        {
            yield return "The first board has no move.";
        }

        foreach (Position cell in game.Area.Range)
        {
            if (game.Area.MatchFinder.IsHaveLine(cell))
            {
                yield return $"A line lies on the first board, at {cell}.";
                // One line is enough to report, so the remaining cells aren't searched.
                break;
            }
        }
    }
}
