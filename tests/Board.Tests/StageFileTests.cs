/*
 * Tests the two text forms of a stage: the source that people write, read by StageSource, and the
 * file of named number lists that StageFile writes. StageFile.Read takes both forms. The tests
 * turn one into the other and back, feed single faulty lines and compare the exact message, and
 * check what missing, unknown or outdated lines come to. The last test saves through StageDocument
 * to a real folder. Cells appear as x,y or as one number, y * 10 + x, so 34 is the cell 4,3.
 */
using Game.Board;

namespace Board.Tests;

public class StageFileTests
{
    /// <summary>
    /// Has no grid, so it can't be read alone. Tests add Grid and then the one line that they are
    /// about.
    /// </summary>
    private const string Small = """
        version 1
        StepLimit 25
        StarScore 100,200,300,
        """;

    /// <summary>
    /// One number for each of the 9 by 9 cells, row after row.
    /// </summary>
    private static readonly string Grid = $"GridDataArray {string.Join(',', Enumerable.Repeat(1, 81))}";

    /// <summary>One of everything that a stage can hold.</summary>
    private const string Everything = """
        title The river at night
        story See // this \n too
        steps 25
        colors 5
        stars 8000 14000 20000
        goal 24 Jelly
        goal 0 None
        goal 3 Nut2 Nut
        DisableFTUE 1
        Seed 77
        TimeBombCountDown 9
        box Line 10 Stone2 3

        board
          #.jJc...#
          .FftdD.b.
          .sS6o....
          ..BB.....
          ..BB....x
          j = Jelly
          J = JellyDouble
          c = Jelly Cage
          F = Flower(1,2,3)
          f = FishBirth(4)
          t = TreasureBox(2)
          d = RoundDoor(1,2,3)
          D = RoundDoor(0,1,1,1)
          b = JetBottle(6)
          s = Stone
          S = Stone2 GenerateCap
          6 = Stone6 Bare
          o = Chocolate
          B = BigBlock
          x = FruitExit

        pieces
          .12345...
          1......6.
          .....V...
          ....t....
          V = Virus Blue
          t = TimeBomb 7 Red

        births top
        birth 1,0 Normal Nut
        birth 2,0
        birth 9,9 Bee
        portal 1,4 5,0
        belt 4,2 5,2 5,3 4,3
        belt open 7,2 8,2 8,3 flag 3
        rope 4,0 Down Right
        block 2,3 1
        drop Virus start 3 least 1 most 4 every 5 each 2 tie Red 5 2 tie Nut1 6 0
        drop Nut start 1
        spread Syrup Stone2 circle 2
        """;

    [Fact]
    public void SourceAndFileTurnIntoEachOtherWithoutLoss()
    {
        StageData stage = StageSource.Parse(Everything);
        string file = StageFile.Write(stage);
        string source = StageSource.Format(StageFile.Read(file, "all", 1));

        // Compares texts instead of stages: reading and writing again must give the same text,
        // from the file as well as from the formatted source. A value that one side drops or
        // reorders shows up as a difference.
        Assert.Equal(file, StageFile.Write(StageFile.Read(file, "all", 1)));
        Assert.Equal(file, StageFile.Write(StageSource.Parse(source)));
        Assert.Equal(source, StageSource.Format(StageSource.Parse(source)));

        // The two characters \n in the source become a real line break, and double blanks within
        // the story survive.
        Assert.Equal("See  this \n too", StageSource.Parse("story See  this \\n too").StoryDiscribe);
        Assert.Equal("The river at night", stage.StoryName);
        Assert.Equal(GridFlag.Stone2 | GridFlag.GenerateCap, stage.GridData[2, 2]);
        // "Bare" leaves Stone6 without a cap flag. Chocolate in the next line names none and gets
        // NotGenerateCap by itself.
        Assert.Equal(GridFlag.Stone6, stage.GridData[3, 2]);
        Assert.Equal(GridFlag.Chocolate | GridFlag.NotGenerateCap, stage.GridData[4, 2]);
        Assert.Equal(GridFlag.GenerateCap | GridFlag.Portal | GridFlag.PortalEnd, stage.GridData[5, 0]);
        // The rope was written as the right side of 4,0. It is kept for the neighbour as well, as
        // the left side of 5,0.
        Assert.Equal([TDirection.EDir_Left], stage.Ropes[5].ToArray());
        // A belt that isn't marked open runs in a ring, so its last cell, 4,3, leads back to its
        // first, 4,2.
        Assert.Equal(new Position(4, 2), stage.TransporterFromMap[34].to);
        // The births are applied in order: "births top" opens 2,0 and the later line "birth 2,0",
        // which names no piece, closes it again.
        Assert.Null(stage.ExtendBirths[2]);
        // Slot 10 is the cell 0,1. As 0,0 is a hole, 0,1 is the top of its column and gets the
        // birth.
        Assert.Equal([TSpecialBlock.Normal], stage.ExtendBirths[10]);
        // Birth slots run to 99, beyond the 9 by 9 cells, and a slot out there has to survive as
        // well.
        Assert.Equal([TSpecialBlock.Bee], stage.ExtendBirths[99]);
    }

    /// <summary>
    /// A cell given as one number is split before it is checked: 89 becomes 9,8, and column 9 is
    /// one past the last. The portal case has two entries of five numbers, from 0,0 and from 2,2,
    /// which both lead to 1,1.
    /// </summary>
    [Theory]
    [InlineData("SpecialArray 9,0,5", "SpecialArray: the board has no cell 9,0")]
    [InlineData("JetBottle 89,6", "JetBottle: the board has no cell 9,8")]
    [InlineData("TreasureBox -1,6", "TreasureBox: the board has no cell -1")]
    [InlineData("PortalArray 0,0,1,1,1,2,2,1,1,1", "PortalArray: the cell 1,1 is listed twice")]
    [InlineData("SpecialArray 0,0,20", "SpecialArray: no special has the number 20")]
    [InlineData("CollectColors 1,2,x,0", "CollectColors: \"x\" is no number for it")]
    [InlineData("CollectCount 1,2,3", "CollectCount: it must have 4 numbers")]
    [InlineData("DoorDatas 1,2,3", "DoorDatas: it must have 4 numbers for each cell")]
    [InlineData("ExtendBirth 100,0", "ExtendBirth: there is no birth slot 100")]
    [InlineData("SpecialDrops 8,1,2,3,4,5", "SpecialDrops: \"8,1,2,3,4,5\" is too short")]
    [InlineData("SpecialAreaGenTypes 15,1,2", "SpecialAreaGenTypes: \"15,1,2\" is too short")]
    [InlineData("ColorCount 8", "pieces have 1 to 7 colours, not 8")]
    [InlineData("RandBoxConfig 1,2,3", "RandBoxConfig: every outcome needs a weight")]
    public void AFileWithAFaultIsRefusedAsAWhole(string line, string fault)
    {
        Assert.Equal(fault, Assert.Throws<InvalidDataException>(() => StageFile.Read($"{Small}\n{Grid}\n{line}", "", 5)).Message);
    }

    /// <summary>
    /// The faulty line comes fourth, behind the board, its row and a blank line. The colour count
    /// is judged without regard to a line, so its message names none.
    /// </summary>
    [Theory]
    [InlineData("colors 0", "pieces have 1 to 7 colours, not 0")]
    [InlineData("steps many", "Line 4: \"many\" is neither a number nor a word that is known here")]
    [InlineData("portal 0,0 0,9", "Line 4: the board has no cell 0,9")]
    [InlineData("fish 3", "Line 4: \"fish\" is not known, or not with 1 words behind it")]
    public void ASourceWithAFaultIsRefusedByItsLine(string line, string fault)
    {
        Assert.Equal(fault, Assert.Throws<InvalidDataException>(() => StageFile.Read($"board\n  ...\n\n{line}", "", 5)).Message);
    }

    [Fact]
    public void WhatIsMissingHasItsMeaning()
    {
        StageData stage = StageFile.Read($"{Small}\n{Grid}\nStoryStage_Name lost", "s", 5);

        // The name is dropped because no line "StoryStage 1" comes with it;
        // OldFilesGetTheRulesOfToday has that line and keeps its name.
        Assert.Equal((7, 0, null), (stage.ColorCount, stage.RandItemID, stage.StoryName));
        Assert.Null(stage.RandBoxConfig);
        Assert.All(stage.ExtendBirths, Assert.Null);
        Assert.Throws<InvalidDataException>(() => StageFile.Read(Small, "", 5));
        // Two star scores instead of three are the fault here. Missing step limits or versions are
        // not, since the old files below are read without them.
        Assert.Throws<InvalidDataException>(() => StageFile.Read($"StarScore 1,2\n{Grid}", "", 5));
    }

    /// <summary>
    /// Entries for unknown specials such as 77, 78 and -1 are skipped, even when too short, whereas
    /// a short entry for a known special is refused in the test above.
    /// </summary>
    [Fact]
    public void RulesWithTiesAreReadAsTheyStand()
    {
        StageData stage = StageFile.Read(
            $"{Small}\n{Grid}\nSpecialDrops 16,0,1,3,10,0,8/5/2#9/5/2,0,0,|8,1,2,3,4,5,0,0,0|8,9,9,9,9,9,0|77,1,1,1,1,1,0|78,1|-1\n"
            + "SpecialAreaGenTypes 77,1|15,1,2,3\nExtendBirth 12,7|12|99,0", "", 5);

        SpecialEditorDropConfig nuts = stage.SpecialDrops[TSpecialBlock.Nut];
        // The numbers behind the special 16 are taken by place: 0 at the start, at least 1, at
        // most 3, one every 10.
        Assert.Equal((1, 3, 10), (nuts.minCount, nuts.maxCount, nuts.dropSpace));
        Assert.Equal(new RelationConfig(5, 2), nuts.relation[TBlockColor.Nut2]);
        // The special 8 is listed twice and the first entry wins, so this is 1 and not 9.
        Assert.Equal(1, stage.SpecialDrops[TSpecialBlock.TimeBomb].initNum);
        Assert.Equal(2, stage.SpecialDrops.Count);
        Assert.Equal(new AreaGenConfig(1, 2, 3), Assert.Single(stage.SpecialAreaGenTypes).Value);
        // Neither "12,7" nor the bare "12" names a piece that can be born, so the slot stays
        // closed.
        Assert.Null(stage.ExtendBirths[12]);
        Assert.NotNull(stage.ExtendBirths[99]);
    }

    [Fact]
    public void OldFilesGetTheRulesOfToday()
    {
        // The first cell holds several flags added up, the other 80 just the 1. From that cell's
        // number comes the birth that the first check expects.
        string grid = $"GridDataArray {1 + 8 + 16384},{string.Join(',', Enumerable.Repeat(1, 80))}";
        const string old = "StarScore 1,2,3\nNutStep 10\nVirusMinCount 2\nBeeCount 3\nTimeBombInitCount 1\nStoryStage 1\nStoryStage_Name Tale\n";

        StageData stage = StageFile.Read(old + grid, "", 7);
        // NutStep becomes a drop rule only if nuts are asked for, hence the second stage with a
        // goal of colour 8. The first has the same line and gets no rule for nuts.
        StageData nuts = StageFile.Read($"{old}CollectCount 1,0,0,0\nCollectColors 8,0,0,0\n{grid}", "", 7);

        Assert.Equal([TSpecialBlock.Normal, TSpecialBlock.Nut], stage.ExtendBirths[0]);
        Assert.Equal([TSpecialBlock.TimeBomb, TSpecialBlock.Virus, TSpecialBlock.Bee], stage.SpecialDrops.Keys);
        Assert.Equal(2, stage.SpecialDrops[TSpecialBlock.Virus].minCount);
        Assert.Equal("Tale", stage.StoryName);
        Assert.Equal(10, nuts.SpecialDrops[TSpecialBlock.Nut].dropSpace);
        // Once written, the converted rules must read back as they are, without being converted a
        // second time.
        Assert.Equal(StageFile.Write(nuts), StageFile.Write(StageFile.Read(StageFile.Write(nuts), "", 7)));
    }

    [Fact]
    public void SavingReplacesTheFileAsAWhole()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        string path = Path.Combine(folder, "Level1.txt");
        StageData stage = StageSource.Parse(Everything);
        new StageDocument(path).SaveStageData(stage);
        string before = File.ReadAllText(path);

        // The new text can't be written here, so the old one has to stay.
        Directory.CreateDirectory(path + ".new");
        // Differs from the 25 steps saved before, so the comparison below would notice a file that
        // was changed after all.
        stage.StepLimit = 1;
        Assert.ThrowsAny<Exception>(() => new StageDocument(path).SaveStageData(stage));
        Assert.Equal(before, File.ReadAllText(path));

        Directory.Delete(path + ".new");
        new StageDocument(path).SaveStageData(stage);
        Assert.Equal(1, StageFile.Read(File.ReadAllText(path), "", 1).StepLimit);
        // The text written beside the file must have taken its place and not stay behind as a
        // second file.
        Assert.Single(Directory.GetFiles(folder));
        Directory.Delete(folder, recursive: true);
    }
}
