/*
 * Checks that Faults reports a stage whose opening can be won in a few swaps, though not if it is
 * generous enough for any moves to win.
 */
using Game.Board;
using Tools.Stages;

namespace Board.Tests;

public class CollapseTests
{
    /// <summary>Three purple matches lie ready, none in the way of the others.</summary>
    private const string Ready = """
        colors 5
        stars 1 2 3

        board
          .....
          .....
          .....
          .....
          .....
          .....
          .....

        pieces
          23423
          11312
          32435
          41211
          23543
          11415
          35252

        births top

        """;

    /// <summary>
    /// Three matches of three give 9 purple pieces: enough for a goal of 9, not for 30. With 30
    /// steps the goal of 9 is no feat, so nothing is reported.
    /// </summary>
    [Theory]
    [InlineData(5, 9, true)]
    [InlineData(5, 30, false)]
    [InlineData(30, 9, false)]
    public void AnOpeningThatThreeSwapsDecideIsFoundUnlessAnyMovesWinThere(int steps, int goal, bool collapses)
    {
        StageData stage = StageSource.Parse($"steps {steps}\ngoal {goal} Purple\n{Ready}");

        // SingleOrDefault throws on a second fault, so that would fail the test too.
        Assert.Equal(collapses, Faults.Of(stage, TestBoard.Settings).SingleOrDefault()?.StartsWith("It falls apart: ") ?? false);
    }
}
