/*
 * Plays scripts of clicks, touches and typed fields against the stage editor and then checks the
 * file that it leaves. Edit opens made.txt in the test's folder, waits for the editor's window and
 * turns each "set" line into a click and typing; Run returns null when the script went through.
 * The "expect" lines check the state on the way, and the asserts after a run read the file again.
 * Several runs in one test go on with the same file. Other tests call StageDocument, StageOrigin
 * and EditOrder directly.
 */
using Game.App;
using Game.Board;
using Game.Config;
using Game.Editor;

namespace Game.Tests.Editor;

public sealed class StageEditorTests : ScriptedGame
{
    /// <summary>
    /// The leading comment and the blank lines are there on purpose: they show whether a save keeps
    /// the author's text.
    /// </summary>
    private const string Small = "// Mine.\nsteps 20\ncolors 5\nstars 1 2 3\ngoal 3 Red\n\nboard\n  .....\n  .....\n  .....\n  .....\n  .....\n\nbirths top\n";

    /// <summary>
    /// The same stage as ByTouch makes, with something from most tools. A change in one of the two
    /// texts needs its counterpart in the other.
    /// </summary>
    private const string ByHand = """
        steps 30
        colors 4
        stars 500 4000 9000
        goal 10 Blue
        goal 2 Jelly
        TimeBombCountDown 9

        board
          #.......#
          .........
          .........
          ...jj....
          .s.....c.
          .........
          ......d..
          .........
          .........
          j = Jelly
          s = Stone2
          c = Cage
          d = RoundDoor(1,2,1)

        pieces
          .........
          .........
          ....b....
          b = Bomb

        births top
        birth 4,0 Normal Bee
        portal 0,8 8,5
        belt 3,5 4,5 4,6 3,6
        rope 5,2 Right
        block 1,7 0
        drop Bee least 1 tie Red 5 0
        box Bomb 7
        spread Syrup Stone cross 2
        """;

    /// <summary>
    /// The holes in the upper corners leave (0,1) and (8,1) as the top cells of their columns, so
    /// births are set there. The tap on (2,4) is one too many and is undone again, which leaves the
    /// stone at (1,4). The belt is touched in pairs, from each cell to the next, and the last pair
    /// leads back to (3,5) and closes the ring. The second click on SaveBtn saves a stage that was
    /// just saved.
    /// </summary>
    private const string ByTouch = """
        click GridNoneBtn
        touch 0,0
        touch 8,0
        click BirthTrans
        touch 0,1
        touch 8,1
        click BirthTrans10
        touch 4,0
        click EditLayerGrid
        click GridFlag2
        touch 3,3
        touch 4,3
        click ClearFlagBtn
        click EditPowerdown
        click GridFlag14
        touch 1,4
        touch 2,4
        click LoadAutoSaveBtn
        click BigGrid0
        touch 1,7
        click GridFlag7
        touch 7,4
        click GridFlag7
        click GridFlag33
        set OpenRound 2
        touch 6,6
        click ChangeSpecial5
        touch 4,2
        click EditPortal
        touch 0,8
        touch 8,5
        click EditPortalAuto
        touch 3,5
        touch 4,5
        touch 4,5
        touch 4,6
        touch 4,6
        touch 3,6
        touch 3,6
        touch 3,5
        click GridRope
        click Dir1
        click DirCloseBtn
        touch 5,2
        until rest
        expect boardFault none
        click AdvanceBtn
        set StepLimit 30
        set ColorCount 4
        set StagePassScore 500,4000,9000
        click CollectChooseBtn0
        click BlockType3
        set BlockType3/Num 10
        click TargetSelectBtn
        click CollectJellyBtn
        set SPBee/Min 1
        click SPBee/LinkBtn
        set LinkItem5/DestoryNum 5
        click LinkDropBoardOKBtn
        click SPSyrup/Img
        set AreaGenBoard/Random2/ActionType 3
        set AreaGenBoard/Random2/Arange 2
        click AreaGenBoardOKBtn
        drag 560 788 300 788 1
        wait 1
        click SPRandomBox/Img
        set RandomBoxBoard/Random1/Num 7
        click RandomBoxOKBtn
        click SaveBtn
        expect editor.line Saved made
        click SaveBtn
        """;

    private string StagePath => Path.Combine(Folder, "made.txt");

    [Fact]
    public void AStageMadeByTouchIsTheOneWrittenByHandAndCanBeWon()
    {
        // The file doesn't exist yet, so the editor starts from an empty order.
        Assert.Null(Edit(ByTouch));
        StageData made = new StageDocument(StagePath).Load();
        // Essence is compared instead of the text, because the order and layout of a file may
        // differ for the same stage.
        Assert.Equal(StageDocument.Essence(StageFile.Read(ByHand, "")), StageDocument.Essence(made));
        Assert.Equal([], StageCheck.Check(made, BoardSettings.ReadFolder(Path.Combine(ConfigFiles.ContentFolder, "Config"))));

        // Goes on with the saved file: a hole is made, the stage is won without being saved, and
        // the editor comes back with the full 30 steps. The player's progress must stay at stage
        // 1, and the hole must still be there to save.
        Assert.Null(Edit("""
            click GridNoneBtn
            touch 1,0
            click CloseBtn
            play win
            until window UIStageEditor
            expect try.steps 30
            expect profile.stage 1
            click SaveBtn
            """));
        Assert.Equal(GridFlag.None, new StageDocument(StagePath).Load().GridData[1, 0]);
    }

    [Fact]
    public void EveryLayerHasItsTile()
    {
        string template = File.ReadAllText(Path.Combine(ConfigFiles.ContentFolder, "Templates", "UIPerfab", "UIStageEditor.txt"));
        // A layer without a tile in the template couldn't be chosen in the editor. The layer names
        // are collected, so a failure lists them.
        string[] missing = [.. CellLayers.All.Where(layer => !template.Contains($"{FlagBoards.TileOf(layer.Flag)} :")).Select(layer => $"{layer.Flag}")];

        Assert.Empty(missing);
    }

    [Fact]
    public void BadTextIsNamedAndWritesNothing()
    {
        File.WriteAllText(StagePath, Small);
        // After each bad field the line must name it. The touch with a bad count leaves no
        // snapshot. New seeds and a cleared grid keep the typed 7 steps, while a restart goes back
        // to the 20 of the file.
        Assert.Null(Edit("""
            click EditPowerdown
            click GridFlag31
            set TreasureBoxCount many
            touch 1,1
            expect editor.line Check TreasureBoxCount
            expect editor.snapshots 0
            click AdvanceBtn
            click SPSyrup/Img
            set ActionType 5
            click AreaGenBoardOKBtn
            expect editor.line Check ActionType
            set ActionType 0
            click AreaGenBoardOKBtn
            set AreaTxt 9,3
            click CreateAreaBtn
            expect editor.line Check AreaTxt
            set LevelInput 0
            click SaveBtn
            expect editor.line Check LevelInput
            set ColorCount 9
            click SaveBtn
            expect editor.line Check ColorCount
            click RevertBtn
            set StepLimit 7
            click ReSeedBtn
            expect try.steps 7
            click GridClearBtn
            expect try.steps 7
            click RestartBtn
            expect try.steps 20
            """));
        // Compared as text: neither the refused saves nor the later buttons may have touched the
        // file.
        Assert.Equal(Small, File.ReadAllText(StagePath));
    }

    [Fact]
    public void AnotherNumberSavesTheOwnFileAndOpensThatStage()
    {
        File.WriteAllText(StagePath, Small);
        // The edit belongs to the stage that was open, so the 9 steps go into made.txt, and only
        // then is stage 7 opened.
        Assert.Null(Edit("click AdvanceBtn\nset StepLimit 9\nset LevelInput 7\nclick SaveBtn\nexpect try.stage 7"));
        // The comment at the top has survived the rewriting.
        Assert.StartsWith("// Mine.\nsteps 9\n", File.ReadAllText(StagePath));
    }

    [Fact]
    public void AnUndoTakesBackTheTapButNoRuleThatWasSetAfterIt()
    {
        File.WriteAllText(StagePath, Small);
        // The rules are set after the tap and before the undo, so an undo that put back the whole
        // stage would lose them.
        Assert.Null(Edit("""
            click GridNoneBtn
            touch 0,4
            click AdvanceBtn
            set ItemBoxType 3
            click SPSyrup/Img
            set AreaGenBoard/Random2/ActionType 3
            click AreaGenBoardOKBtn
            click LoadAutoSaveBtn
            click BaseBtn
            click ChangeSpecial11
            touch 2,2
            click SaveBtn
            """));
        StageData saved = new StageDocument(StagePath).Load();
        Assert.NotEqual(GridFlag.None, saved.GridData[0, 4]);
        // Index 22 is cell (2,2) at ten places per row: 2 * 10 + 2.
        Assert.Equal(TSpecialBlock.RandomItemBox, saved.SpecialBlock[22]);
        Assert.Equal(3, saved.SpecialAreaGenTypes[TSpecialBlock.Syrup].actionType);
    }

    [Fact]
    public void EveryKindOfTapIsUndone()
    {
        // The entry for the rope carries further script lines, since its direction has to be
        // chosen before the cells are touched.
        string[] tools =
        [
            "ChangeColor3", "ChangeToNut2", "ChangeSpecial8", "GridNoneBtn", "BirthTrans10", "EditPowerdown", "GridFlag31", "GridFlag33", "BigGrid0",
            "EditDelPortal", "EditPortal", "EditPortalAuto", "GridRope\nclick Dir2\nclick DirCloseBtn", "EatBlock",
        ];
        File.WriteAllText(StagePath, ByHand);
        // One save first, so that "before" has the layout that the editor itself writes.
        Assert.Null(Edit("click AdvanceBtn\nclick UseColorArrayCheck\nclick SaveBtn"));
        string before = File.ReadAllText(StagePath);
        // Makes the file differ from "before", so the comparison at the end can only hold if the
        // last save really wrote it.
        File.AppendAllText(StagePath, "\n");

        // Each tool gets two touches and two undos, so whatever the pair of touches did must be
        // gone before the next tool is taken.
        Assert.Null(Edit(string.Concat(tools.Select(tool => $"click {tool}\ntouch 4,2\ntouch 3,5\nclick LoadAutoSaveBtn\nclick LoadAutoSaveBtn\n")) + "click SaveBtn"));
        Assert.Equal(before, File.ReadAllText(StagePath));
    }

    [Fact]
    public void TheItemOfTheBoxesFollowsARevert()
    {
        // The file's 2 must win over the typed 3, which the revert discards; a field that kept the
        // 3 would write it on saving.
        File.WriteAllText(StagePath, "RandItemID 2\n" + Small);
        Assert.Null(Edit("click AdvanceBtn\nset ItemBoxType 3\nclick RevertBtn\nclick SaveBtn\nexpect editor.line Saved made"));
        Assert.Equal(2, new StageDocument(StagePath).Load().RandItemID);
    }

    [Fact]
    public void TheFirstSaveMakesTheFolderToo()
    {
        // Neither the folder nor the file exists. Load still gives a stage, and saving it has to
        // create both.
        var document = new StageDocument(Path.Combine(Folder, "drafts", "new.txt"));
        document.SaveStageData(document.Load());
        Assert.True(File.Exists(document.Path));
    }

    [Fact]
    public void ASaveThatFailsSaysSo()
    {
        File.WriteAllText(StagePath, Small);
        // A folder stands where the save wants to put its new file, so writing fails before the
        // old file is replaced.
        Directory.CreateDirectory(StagePath + ".new");
        Assert.Null(Edit("click AdvanceBtn\nset StepLimit 9\nclick SaveBtn"));
        Assert.Equal(Small, File.ReadAllText(StagePath));
        Assert.Contains(Logged(Foundation.LogLevel.Warning), line => line.Contains("not saved"));
        Assert.DoesNotContain(Logged(Foundation.LogLevel.Info), line => line.Contains("Saved"));
    }

    /// <summary>
    /// Starts in a stage without an EditOrder and sets only DeveloperMode, so the editor opens from
    /// the head bar but has no file that it may write. Two taps and one undo later the save is
    /// refused, and the stage can still be played to its end.
    /// </summary>
    [Fact]
    public void FromTheHeadBarAStageIsEditedAndPlayedOnButWithoutDevNeverWritten() => Assert.Null(Run(
        new ScriptedRunOptions
        {
            Script = """
                save StageAvailableCount 3
                stage 3 mechanics/colors 40
                enter
                until rest
                click EditorBtn
                click ChangeSpecial6
                touch 2,2
                touch 2,3
                expect editor.snapshots 2
                click LoadAutoSaveBtn
                click SaveBtn
                expect editor.line Not saved: this file is read-only
                click CloseBtn
                until window UIGameBottom
                play win
                until window UIRetry
                """,
        },
        _ => GlobalVars.DeveloperMode = true));

    [Fact]
    public void OnlyOurOwnStagesAreWrittenAndOnlyWhereTheGameIsMade()
    {
        var origin = new StageOrigin();
        // While CanWrite is off, even a stage of our own has no file to write.
        Assert.Null(origin.FindWritable("Level1"));
        ConfigFiles.CanWrite = true;
        StageDocument? ours = origin.FindWritable("Level1");
        // This name leads out of the stages folder, so it must be refused even with CanWrite on.
        StageDocument? outside = origin.FindWritable("../Config/LevelMap");
        // The setting is static, so it is put back before the asserts; a failing one would
        // otherwise leave it on for later tests.
        ConfigFiles.CanWrite = false;
        Assert.EndsWith(Path.Combine("stages", "Level1.txt"), ours!.Path);
        Assert.Null(outside);
    }

    /// <summary>
    /// A number finds its level with or without leading zeros, and a path within the stages works
    /// with or without its ending.
    /// </summary>
    [Theory]
    [InlineData("7", "Level7")]
    [InlineData("007", "Level7")]
    [InlineData("mechanics/jelly", "jelly")]
    [InlineData("mechanics/jelly.txt", "jelly")]
    public void AStageIsOpenedByEachOfItsNames(string name, string stage)
    {
        EditOrder order = EditOrder.Read(name);
        Assert.Equal(stage, Path.GetFileNameWithoutExtension(order.Document.Path));
        Assert.True(File.Exists(order.Document.Path));
    }

    [Fact]
    public void AFileThatIsNoStageIsNotOpened()
    {
        // The "?" has no line that explains it, and the message must point to the missing legend.
        File.WriteAllText(StagePath, "board\n  ?\n");
        Assert.Contains("legend", Assert.Throws<FormatException>(() => EditOrder.Read(StagePath)).Message);

        // The text is good this time, but the file is held open without sharing. The failed read
        // must arrive as a FormatException too, so a caller has one kind of error to handle.
        File.WriteAllText(StagePath, Small);
        using FileStream held = File.Open(StagePath, FileMode.Open, FileAccess.Write, FileShare.None);
        Assert.Throws<FormatException>(() => EditOrder.Read(StagePath));
    }

    /// <summary>A line "set FIELD TEXT" stands for pressing the field and typing.</summary>
    private string? Edit(string script) => Run(new ScriptedRunOptions
    {
        Edit = EditOrder.Read(StagePath),
        Script = "until window UIStageEditor\n" + string.Join('\n', script.Split('\n').Select(
            line => line.Split(' ') is ["set", string field, string text] ? $"click {field}\ntype {text}" : line)),
    });
}
