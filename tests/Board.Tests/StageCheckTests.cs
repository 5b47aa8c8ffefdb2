/*
 * Tests what StageCheck and PictureCheck find wrong with a stage. Most tests start from the text
 * in Sound, bring in one fault or border case by replacing or appending text, and hand the result
 * to Check, which parses it and returns the faults as sentences. The expected values are parts of
 * those sentences or whole ones, so a new wording there has to be followed here. The last two
 * tests go to StageFile instead, for text without a board and for lines without a meaning.
 */
using Game.Board;

namespace Board.Tests;

public class StageCheckTests
{
    /// <summary>
    /// The blank line before the closing quotes makes the text end with a line break, so tests can
    /// append further lines directly. The replacements below count on its exact rows, blank lines
    /// and two-space indents.
    /// </summary>
    private const string Sound = """
        steps 20
        colors 5
        stars 1 2 3
        goal 9 Red

        board
          .....
          .....
          .....
          .....

        births top

        """;

    [Fact]
    public void ASoundStageHasNoFault() => Assert.Empty(Check(Sound));

    /// <summary>
    /// Each case replaces its first text by its second. Some numbers miss by just one: two
    /// Chocolate cells against a goal of 3, or a FishBirth(3) against a goal of 4.
    /// </summary>
    [Theory]
    [InlineData("steps 20", "steps 0", "no steps")]
    [InlineData("colors 5", "colors 2", "can't be avoided")]
    [InlineData("colors 5", "colors 7", "seventh colour")]
    [InlineData("stars 1 2 3", "stars 1 3 2", "higher score")]
    [InlineData("goal 9 Red", "", "won at once")]
    [InlineData("goal 9 Red", "goal 9 Red\ngoal 2 Red", "Two goals")]
    [InlineData("goal 9 Red", "goal 9 Cyan", "don't come in that colour")]
    [InlineData("goal 9 Red", "goal 9 RandomBox", "nothing counts it")]
    [InlineData("goal 9 Red", "goal 9 Jelly", "not enough jelly")]
    [InlineData("goal 9 Red", "goal 1 Nut1", "nuts have no exit")]
    [InlineData("goal 9 Red\n\nboard\n  .....", "goal 3 SelfGrowBlock\nboard\n  .c.c.\n  c = Chocolate", "not enough chocolate")]
    [InlineData("goal 9 Red\n\nboard\n  .....", "goal 4 FlyBomb\nboard\n  ..f..\n  f = FishBirth(3)", "not enough of them")]
    [InlineData("goal 9 Red", "goal 5 WenXiang\ndrop WenXiang every 5", "not enough of them")]
    [InlineData("goal 9 Red", "goal 5 TimeBomb", "not enough of them")]
    [InlineData("goal 9 Red\n\nboard\n  .....", "goal 1 Nut1\nboard\n  ..e..\n  e = FruitExit", "fall past the exit at 2,0")]
    [InlineData("  .....\n\nbirths top", "  ..#.#\n  ..#.#\nbirths top\nbirth 2,3 Normal", "birth at 2,3 is on no cell")]
    [InlineData("births top", "", "Nothing is ever born")]
    [InlineData("births top", "births top\nbirth 0,0\nrope 1,0 Left\nrope 0,0 Down", "No new piece ever comes to 0,0")]
    [InlineData("  .....\n  .....\n", "  jjjj.\n  .....\n  j = JetBottle(3)\n", "No new piece ever comes to 0,1 0,2 0,3 1,1 1,2 2,1")]
    [InlineData("births top", "births top\nbelt open 0,0 1,0 1,1", "belt is open at 0,0")]
    [InlineData("births top", "births top\nblock 4,3 0", "no room")]
    [InlineData("births top", "births top\nbirth 0,0\nportal 0,3 0,0", "leads back to itself")]
    [InlineData("births top", "births top\ndrop Virus least 2", "no cell to be born in")]
    [InlineData("births top", "births top\ndrop Bee least 2 tie XBomb 2 0", "never counted")]
    [InlineData("births top", "births top\ndrop Bee least 2 tie Virus 2 0", "never counted")]
    [InlineData("births top", "births top\ndrop TimeBomb least 2", "no time")]
    [InlineData("births top", "births top\npieces\n  12345", "stays empty")]
    [InlineData("births top", "births top\npieces\n  1112.\n  34512\n  51234\n  45123", "A line lies")]
    [InlineData("  .....\n  .....\n  .....\n  .....", "  ..", "no move")]
    [InlineData("  .....\n", "  ..d..\n  d = RoundDoor(0,3,0)\n", "never opens")]
    [InlineData("  .....\n", "  ..j..\n  j = JetBottle(7)\n", "Cell 2,0: there is no picture of a seventh colour")]
    [InlineData("  .....\n", "  ..t..\n  t = TreasureBox(6)\n", "Cell 2,0: there is no picture of a box with 6 hits")]
    public void EveryFaultIsNamed(string sound, string faulty, string reason)
    {
        // A raw literal takes its line breaks from the source file, so with \r\n there the
        // patterns that span lines wouldn't be found.
        string source = Sound.Replace("\r", "");
        // The first hit counts, so the pattern of a single row changes the top row. A pattern that
        // isn't there gives -1, and the slicing below then throws instead of checking an unchanged
        // stage.
        int start = source.IndexOf(sound, StringComparison.Ordinal);

        // One change may bring further faults with it, so it is enough that one of them holds the
        // reason.
        Assert.Contains(Check(source[..start] + faulty + source[(start + sound.Length)..]), fault => fault.Contains(reason));
    }

    /// <summary>
    /// Nuts are born at 4,0 and the tested row is y = 3. With "eee#." a nut ends at 4,3 beside a
    /// hole. An exit there or a portal to 0,1 removes the fault, while a rope in place of the hole
    /// keeps it.
    /// </summary>
    [Theory]
    [InlineData("eee#.", "", "A nut is stuck for good at 4,3.")]
    [InlineData("eeeee", "", null)]
    [InlineData("e#..e", "", "A nut beside the exits hardly gets away from 3,3 2,3.")]
    [InlineData("eeee.", "rope 4,3 Left", "A nut is stuck for good at 4,3.")]
    [InlineData("eee#.", "portal 4,3 0,1", null)]
    [InlineData("eeeee", "portal 0,3 2,1", "Nuts fall past the exit at 0,3.")]
    public void ANutNeedsAWayToAnExit(string lastRow, string more, string? fault)
    {
        // Only the bottom row has a blank line behind it, so this pattern leaves the three rows
        // above as they are.
        string source = Sound.Replace("\r", "").Replace("goal 9 Red", "goal 2 Nut1").Replace("  .....\n\n", $"  {lastRow}\n  e = FruitExit\n\n");

        // SingleOrDefault gives null for no fault and throws for two or more, so the expected
        // sentence must be the one fault found.
        Assert.Equal(fault, Check($"{source}birth 4,0 Normal Nut\ndrop Nut least 1\n{more}").SingleOrDefault());
    }

    /// <summary>
    /// The row "b...b" places two bees, which is enough for a goal of 2 and one short for a goal of
    /// 3.
    /// </summary>
    [Theory]
    [InlineData(2, true)]
    [InlineData(3, false)]
    public void EachBeeThatIsThereAtTheStartLeavesOneHoney(int goal, bool isSound)
    {
        string source = Sound.Replace("goal 9 Red", $"goal {goal} Bee") + "pieces\n  b...b\n  b = Bee";

        Assert.Equal(isSound, Check(source).Count == 0);
    }

    [Fact]
    public void SixColoursAndABoxOfFiveHitsHavePictures()
    {
        StageData stage = StageSource.Parse(Sound);
        // Six colours and a box of five hits still pass; EveryFaultIsNamed has a seventh colour
        // and a box of six hits refused.
        stage.ColorCount = 6;
        stage.TreasureBoxes[0] = 5;
        stage.ColorArray[1] = 6;
        Assert.Empty(PictureCheck.Check(stage));

        // Three sevens in two entries give two faults, so the flower that holds the colour twice
        // is named once.
        stage.ColorArray[1] = 7;
        stage.Flowers[2] = [1, 7, 7];
        Assert.Equal(2, PictureCheck.Check(stage).Count());
    }

    [Theory]
    [InlineData("// To come.\n", "empty")]
    [InlineData("steps 20\ngoal 9 Red\n", "no line \"board\"")]
    public void AFileWithoutABoardSaysSo(string text, string fault) =>
        Assert.Contains(fault, Assert.Throws<InvalidDataException>(() => StageFile.Read(text, "Level4")).Message);

    [Fact]
    public void LinesThatMeanNothingAreNamed()
    {
        string file = StageFile.Write(StageSource.Parse(Sound));

        Assert.Empty(StageFile.FindUnread(file, 5));
        // The value of Ropes ends at the blank after 1,2, which cuts off the second entry.
        // BeeCount goes unread in this text, although OldFilesGetTheRulesOfToday gets a rule from
        // it.
        Assert.Equal(
            ["Nobody reads BeeCount.", "Nobody reads Colour.", "Ropes is lost, since blanks end a value."],
            StageFile.FindUnread(file + "BeeCount 3\nColour 4\nRopes 1,2 |3,4 // two\n", 5));
    }

    private static IReadOnlyList<string> Check(string source) => StageCheck.Check(StageSource.Parse(source), TestBoard.Settings);
}
