/*
 * Checks how LessonFile.Read turns a text into lines grouped by step number. One test covers the
 * loose forms that it accepts and the values that missing columns get, the other the defects that
 * make it log one error and return no steps at all.
 */
using Game.Board;
using Game.IngameUi;

namespace Game.Tests.Lessons;

public sealed class LessonFileTests : TestGame
{
    [Fact]
    public void ColumnsAreReadAsFarAsTheyGo()
    {
        // Step 1 has no key in the result because a line with // anywhere in it is dropped whole;
        // cut at the marks, it would have too few columns and be an error. The cell 3,4,5 gives
        // 3,4, a lone 7 lights no cell, and a surplus last word is ignored.
        Dictionary<int, List<FTUEData>> steps = LessonFile.Read(
            "0 A Hello_there None None None\r\n\r\n0\tB  Key 1,2 1,3 3,4,5 Card 2 1,7 PlayBtn UILogin more\n1 C see_a//b None None None\n2 D Key None None 7 None None 2",
            "test");

        Assert.Equal([0, 2], steps.Keys);
        FTUEData plain = steps[0][0];
        FTUEData full = steps[0][1];
        FTUEData placed = steps[2][0];
        Assert.Equal((false, false, "None", 0, 9), (plain.HasSwap, plain.Points, plain.pic, plain.dialogPos, plain.picturePos));
        Assert.Equal((new Position(1, 2), new Position(1, 3), new Position(3, 4)), (full.from, full.to, full.highLightPosList.Single()));
        Assert.Equal(("Card", 2, 1, 7, "PlayBtn", "UILogin"), (full.pic, full.hightLightUI, full.dialogPos, full.picturePos, full.pointToGameObject, full.waitForWindow));
        Assert.Equal((0, 2, 9), (placed.highLightPosList.Count, placed.dialogPos, placed.picturePos));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("2 C Key None None", "6 columns")]
    [InlineData("two C Key None None None", "'two' is no number")]
    [InlineData("2 C Key 1 None None", "'1' is no cell")]
    [InlineData("2 C Key None None 1,x", "'x' is no number")]
    [InlineData("0 C Key None None None", "step 0")]
    public void AMalformedFileIsLoggedWithItsLineAndHasNoSteps(string line, string fault)
    {
        // The case's line is the fourth, since the comment line counts too. The sound steps before
        // it are lost with it. The last case fails because step 0 comes back after step 1 has
        // begun.
        Assert.Empty(LessonFile.Read($"// a comment\n0 A Key None None None\n1 B Key None None None\n{line}", "FTUE9"));

        string error = Assert.Single(Errors);
        Assert.Matches("FTUE9.*line.4", error);
        Assert.Contains(fault, error);
    }
}
