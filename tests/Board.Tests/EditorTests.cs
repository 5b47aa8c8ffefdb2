/*
 * Edits boards as the stage editor does and checks that the result survives saving and loading. A
 * test reads a stage, starts it with Begin, changes it through BoardEditor taps, takes a
 * StageSnapshot of the area and writes it with StageDocument. StageFields carries the values typed
 * as text, and EditHistory the snapshots for undo. The test framework makes a new instance for
 * each test, so each has its own folder, which Dispose deletes.
 */
using BoardBot;
using Game.Board;

namespace Board.Tests;

public sealed class EditorTests : IDisposable
{
    /// <summary>
    /// Five by four open cells with no pieces drawn. One remark has a line of its own and one
    /// follows a value, because saving treats the two differently.
    /// </summary>
    private const string Small = "// Kept.\nsteps 20 // and this\ncolors 5\nstars 1 2 3\ngoal 30 Red\nDisableFTUE 1\n\nboard\n  .....\n  .....\n  .....\n  .....\n\nbirths top\n";

    private static readonly BoardSettings Settings = TestBoard.Shipped;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("match3-");

    /// <summary>
    /// Makes a new document at each use, so a Load after a save reads the file and not something
    /// kept in memory.
    /// </summary>
    private StageDocument Document => new(Path.Combine(_folder.FullName, "Level7.txt"));

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public void EveryStageSavedUntouchedIsTheSameWithTheSameComments()
    {
        foreach (string file in ((string[])["content/stages", "content/stages/mechanics"]).SelectMany(folder => Directory.GetFiles(Repository.PathOf(folder), "*.txt")))
        {
            string text = File.ReadAllText(file);
            // Stages in another format than the source text are passed over.
            if (!StageSource.IsSource(text))
            {
                continue;
            }

            var document = new StageDocument(Path.Combine(_folder.FullName, Path.GetFileName(file)));
            File.WriteAllText(document.Path, text);
            StageData before = document.Load();
            // The game is opened for a player whose values change the steps by -2, while the
            // comparison below is with the stage as it was read.
            StageData whole = StageSnapshot.Whole(new BoardGame(before, 1, Settings, new PlayerValues { StepChange = -2 }).Area);
            document.SaveStageData(StageSnapshot.ForFile(new StageFields(whole).AppliedTo(whole)));

            StageData after = document.Load();
            // Special pieces are compared in one direction: none may be lost, but saving may add
            // some. That is why they are left out of the strict comparison that follows.
            Assert.Empty(before.SpecialBlock.Except(after.SpecialBlock));
            // The file name goes in front on both sides, so a failure tells which stage it was.
            Assert.Equal(file + WithoutSpecials(before), file + WithoutSpecials(after));
            Assert.Equal(Comments(text), Comments(File.ReadAllText(document.Path)));
        }
    }

    [Fact]
    public void EveryStageOfTheMechanicsCanBeMadeWithTheTools()
    {
        foreach (string name in MechanicsTests.Names)
        {
            StageData wanted = StageSnapshot.Whole(new BoardGame(MechanicsTests.Load(name), 1, Settings).Area);
            // Starts from a blank stage, so whatever the result has in common with the wanted one
            // was put there by the taps, the rules or the fields.
            BoardGame game = Begin(StageRework.Blank(name));
            var editor = new BoardEditor(game);
            foreach ((Position cell, EditBrush brush) in TapsFor(wanted))
            {
                Assert.Contains(editor.Tap(cell, brush), (EditOutcome[])[EditOutcome.Done, EditOutcome.Linked]);
            }

            // These rules are in none of the brushes that TapsFor makes, so they are carried over
            // here.
            editor.ChangeRule(stage =>
            {
                stage.RandBoxConfig = wanted.RandBoxConfig;
                stage.MinBeeCount = wanted.MinBeeCount;
                wanted.SpecialAreaGenTypes.ToList().ForEach(rule => stage.SpecialAreaGenTypes[rule.Key] = rule.Value);
            });
            // The text fields are taken from the wanted stage; the comparison is about what the
            // taps put on the board.
            StageData made = StageSnapshot.ForFile(new StageFields(wanted).AppliedTo(StageSnapshot.Whole(game.Area)));
            Assert.Equal(StageSnapshot.ForFile(wanted).SpecialBlock, made.SpecialBlock);
            Assert.Equal(name + AsPlayed(StageSnapshot.ForFile(wanted)), name + AsPlayed(made));
        }

        // The cells under a big block may be drawn as covered or as plain.
        static string AsPlayed(StageData stage) => WithoutSpecials(Begin(stage).Area.PlayingStageData.Copy()) + string.Join(',', stage.CollectCount);
    }

    [Fact]
    public void AnUndoTakesBackOneTapAndASaveKeepsAPlacedNut()
    {
        File.WriteAllText(Document.Path, Small);
        BoardGame game = Begin(Document.Load());
        var editor = new BoardEditor(game);
        editor.Tap(new(0, 0), new(TEditState.ChangeColor) { Color = TBlockColor.Cyan });
        editor.Tap(new(1, 0), new(TEditState.ChangeColor) { Color = TBlockColor.Nut2 });
        editor.Tap(new(2, 0), new(TEditState.EditStageGrid) { Flags = GridFlag.Flower });
        // A colour tapped onto a flower becomes its first petal, and the other two stay empty.
        editor.Tap(new(2, 0), new(TEditState.ChangeColor) { Color = TBlockColor.Purple });
        var history = new EditHistory();
        // The snapshot has to be pushed before the tap that is to be undone. It holds the cyan
        // piece, which the next tap, with its empty flags, takes away.
        history.Push(StageSnapshot.Whole(game.Area));
        editor.Tap(new(0, 0), new(TEditState.EditStageGrid));

        GameArea undone = Begin(history.Pop("Level7")!).Area;
        Assert.Equal((TBlockColor.Cyan, 2), (undone.GetBlock(0, 0)!.color, undone.GetBlock(1, 0)!.nutIndex));
        Assert.Equal([TBlockColor.Purple, TBlockColor.None, TBlockColor.None], undone.GetGridData(new(2, 0)).flowerColor.ToArray());

        Document.SaveStageData(StageSnapshot.Of(undone));
        StageData saved = Document.Load();
        // The nut is written to the file, but the cyan piece is not: no colours are read back.
        Assert.Equal((2, 1, 0), (Begin(saved).Area.GetBlock(1, 0)!.nutIndex, saved.DisableFTUE, saved.ColorArray.Count));
        // The remark behind the steps moves to a line of its own above them.
        Assert.StartsWith("// Kept.\n// and this\nsteps 20\n", File.ReadAllText(Document.Path));

        history.Push(saved);
        // A snapshot is given out for its own stage alone, so another name gets null.
        Assert.Null(history.Pop("RiddleLevel7"));
    }

    [Fact]
    public void ADeletedPortalLeavesNothingAndItsCellSurvivesATap()
    {
        BoardGame game = Begin(StageFile.Read(Small, ""));
        var editor = new BoardEditor(game);
        EditBrush portal = new(TEditState.EditPortal) { Link = EditBrush.NewLink(1) with { from = new(0, 3) } };
        // A portal can't end in the cell it starts from, so this tap fails and the next one, at
        // another cell, makes the link. After that the start is taken.
        Assert.Equal(EditOutcome.LinkFailed, editor.Tap(new(0, 3), portal));
        Assert.Equal(EditOutcome.Linked, editor.Tap(new(4, 0), portal));
        Assert.Equal(EditOutcome.LinkTaken, editor.Tap(new(0, 3), new(TEditState.EditPortal)));
        editor.Tap(new(4, 0), new(TEditState.EditStageGrid));
        Assert.True(game.Area.IsUsed(new(4, 0)));

        // Deleting at the end also clears the start: no portal flag is left on the board, and a
        // new link can begin at the old start.
        editor.Tap(new(4, 0), new(TEditState.DelPortal));
        Assert.Equal(0, game.Area.PlayingStageData.Count(GridFlag.Portal | GridFlag.PortalStart | GridFlag.PortalEnd));
        Assert.Equal(EditOutcome.LinkBegun, editor.Tap(new(0, 3), new(TEditState.EditPortal)));
    }

    [Fact]
    public void AnEditedBoardWithoutAMoveWaitsUntilItIsReleased()
    {
        BoardGame game = Begin(StageFile.Read(Small, ""));
        var editor = new BoardEditor(game);
        foreach (Position cell in game.Area.Range)
        {
            // With every piece caged, no swap is possible.
            editor.Tap(cell, new(TEditState.EditStageGrid) { Flags = GridFlag.Cage });
        }

        game.Tick();
        Assert.True(editor.IsReady);
        // Until this call the editor holds the board still. Two ticks later the game has begun to
        // reshuffle the pieces.
        editor.Release();
        game.Tick();
        game.Tick();
        Assert.Equal(TGameFlow.EGameState_ResortAnim, game.Flow);
    }

    [Fact]
    public void BadTextInAnyFieldIsRefusedByItsName()
    {
        StageData stage = StageFile.Read(Small, "");
        // Each field gets a letter, a negative number, a fraction and a number too big for an int.
        IEnumerable<(string, string)> cases = new StageFields(stage).Texts.Keys.SelectMany(field => ((string[])["x", "-1", "1.5", "99999999999"]).Select(text => (field, text)));
        // Added to these are values that parse but are out of range or incomplete: 0 or 8 colours,
        // MaxCount as a colour, a goal with one part, and two stars in place of three.
        foreach ((string field, string text) in cases.Concat([("ColorCount", "0"), ("ColorCount", "8"), ("Collects1Input", $"5,{(int)TBlockColor.MaxCount}"), ("Collects1Input", "5"), (StageFields.Stars, "1,2")]))
        {
            var fields = new StageFields(stage) { Texts = { [field] = text } };
            // The message is the field's name and nothing else.
            Assert.Equal(field, Assert.Throws<FormatException>(() => fields.AppliedTo(stage)).Message);
        }
    }

    [Fact]
    public void ARuleOfLinksAloneOutlivesSavesAndGoesWithItsLastLink()
    {
        StageData stage = StageFile.Read(Small + "drop Bee tie Red 5 2\n", "");
        var fields = new StageFields(stage);
        // Applied twice, as by two saves, because a rule without any other value could be taken
        // for empty and dropped on the second pass.
        Assert.Single(fields.AppliedTo(fields.AppliedTo(stage)).SpecialDrops);
        fields.Links[TSpecialBlock.Bee].Clear();
        Assert.Empty(fields.AppliedTo(stage).SpecialDrops);
    }

    [Fact]
    public void AStageThatWouldNotReadBackIsNotWritten()
    {
        File.WriteAllText(Document.Path, Small);
        StageData stage = Document.Load();
        // Gives cell 0 a bottle's colour without a bottle, which the text can't bring back on
        // reading.
        stage.JetBottles[0] = 6;
        Assert.Throws<InvalidDataException>(() => Document.SaveStageData(stage));
        // The refused save must leave the old file as it was.
        Assert.Equal(Small, File.ReadAllText(Document.Path));
    }

    [Fact]
    public void ANewAreaKeepsOnlyTheBigBlocksThatFitIntoIt()
    {
        StageData stage = StageFile.Read(Small + "block 0,0 0\nblock 3,1 0\n", "");

        // Three columns end at x = 2, so the block at (3, 1) falls outside and the one at key 0
        // stays.
        Assert.Equal([0], StageRework.WithArea(stage, 3, 3, Settings).BigGridsMap.Keys);
    }

    /// <summary>
    /// Play returns null when a run finds nothing wrong; each seed has its own file, so the runs
    /// don't mix.
    /// </summary>
    [Fact]
    public void RandomEditsBreakNothing() =>
        Assert.All(Enumerable.Range(1, 12), seed => Assert.Null(ProofEdits.Play(seed, Settings, Path.Combine(_folder.FullName, $"{seed}.txt"))));

    private static BoardGame Begin(StageData stage)
    {
        var game = new BoardGame(stage, 1, Settings);
        game.Start();
        return game;
    }

    /// <summary>
    /// Takes the text from the slashes to the end of the line, so a remark that moves to its own
    /// line still compares as equal.
    /// </summary>
    private static IEnumerable<string> Comments(string text) => text.Split('\n').Where(line => line.Contains("//")).Select(line => line[line.IndexOf("//")..].TrimEnd());

    private static string WithoutSpecials(StageData original)
    {
        // Works on a copy, since the caller goes on using its stage with the special pieces.
        StageData stage = original.Copy();
        stage.SpecialBlock.Clear();
        stage.SpecialBlockNum.Clear();
        return StageDocument.Essence(stage);
    }

    /// <summary>
    /// Lists the taps that rebuild a stage on a blank board. The order matters: cells come first,
    /// because pieces, big blocks, links and ropes are laid onto them, and a cell's tap would wipe
    /// what is there. Special kinds follow the colours, because they change a piece that already
    /// stands.
    /// </summary>
    private static IEnumerable<(Position, EditBrush)> TapsFor(StageData stage)
    {
        List<(Position, EditBrush)> taps = [];
        foreach (Position cell in PlayRange.Whole)
        {
            int key = cell.ToInt();
            // A cell without a door gets three zeros, so the same brush fits it.
            int[] door = stage.RoundDoors.GetValueOrDefault(key, [0, 0, 0]);
            taps.Add((cell, new(TEditState.EditStageGrid)
            {
                Flags = stage.CheckFlag(cell, GridFlag.BigBlock) ? GridFlag.GenerateCap : stage.GridData[cell],
                Births = stage.ExtendBirths[key] ?? [],
                BoxHits = stage.TreasureBoxes.GetValueOrDefault(key),
                FishBombs = stage.FishBirths.GetValueOrDefault(key),
                Door = (door[0] == 1, door[1], door[2], 0),
            }));
        }

        // Pieces without a colour are tapped with colour 1, so that something stands there for the
        // special tap to change. Big blocks are left out of the cell taps above and laid whole
        // here, from the cell that holds their key.
        return
        [
            .. taps,
            .. stage.StandingPieces!.Select(piece => (piece.Cell, new EditBrush(TEditState.ChangeColor) { Color = (TBlockColor)Math.Max(1, (int)piece.Color) })),
            .. StageSnapshot.ForFile(stage).SpecialBlock.Select(piece => At(piece.Key, new(TEditState.ChangeSpecial) { Special = piece.Value })),
            .. stage.BigGridsMap.Select(block => At(block.Key, new(TEditState.EditStageGrid) { Flags = GridFlag.BigBlock, BigGrid = Settings.BigGrids[block.Value] })),
            .. stage.PortalToMap.Concat(stage.TransporterToMap).Select(link => At(link.Key, new(TEditState.EditPortal) { Link = link.Value })),
            .. stage.Ropes.Select(rope => At(rope.Key, new(TEditState.EditRope) { Sides = rope.Value })),
        ];

        static (Position, EditBrush) At(int key, EditBrush brush) => (Position.CreatePosition(key), brush);
    }
}
