/*
 * Works the stage editor through a running game and looks at what happens to the edit, the fields
 * and the file. Most tests write a stage to a file with Edit, which also makes CreateLauncher
 * start straight into the editor; the others leave _file empty, start in a stage and open the
 * editor there. Undo is followed through the snapshot count of StageEditing and the cells of the
 * board. Save waits for the board before it clicks, and WriteIntoACopy moves the content folder,
 * so that the repository's own stages aren't written.
 */
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.Editor;
using Game.Play;
using Tools.Soak;

namespace Game.Tests.Editor;

/// <summary>The editor when something goes wrong, and on stages that aren't plain files of the map.</summary>
public sealed class EditorSessionTests : HeadlessGame
{
    private const string Window = nameof(UIStageEditor);
    /// <summary>
    /// A plain board of 5 by 5 cells, so 25 are in use before any edit.
    /// </summary>
    private const string Small = "steps 20\ncolors 5\nstars 1 2 3\ngoal 90 Red\nRandItemID 4\nboard\n  .....\n  .....\n  .....\n  .....\n  .....\nbirths top\n";

    /// <summary>
    /// Stays empty unless Edit is called, and CreateLauncher chooses the launcher by that.
    /// </summary>
    private string _file = "";

    private static StageTry Stage => StageTry.Current!;

    private string StagePath => Path.Combine(Folder, "made.txt");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnErrorInTheFixedStepOrInTheViewUndoesOneEdit(bool inView)
    {
        Edit(Small);
        Click(Window, "GridNoneBtn");
        Position first = new(0, 4);
        Position second = new(4, 4);
        Touch(first);
        Play(0.5);
        Touch(second);
        Play(0.5);
        Assert.Equal(2, StageEditing.Instance.Snapshots);

        // The error comes after two finished edits. One undo must take back the second hole and
        // keep the first, which leaves one snapshot.
        _ = new BrokenShow(Stage.View, inView);
        Play(0.5);
        Assert.Equal((1, false, true), (StageEditing.Instance.Snapshots, Stage.Game.Area.IsUsed(first), Stage.Game.Area.IsUsed(second)));
        Assert.Single(Errors, error => error.Contains("Ctrl Z"));
    }

    [Fact]
    public void ADragPaintsAllThatItPassesAsOneStepToUndo()
    {
        Edit(Small);
        Click(Window, "GridNoneBtn");
        // The swipe crosses four cells, (0,4) to (3,4), so 25 - 4 = 21 stay in use, with one
        // snapshot for all four.
        Swipe(new Position(0, 4), new Position(3, 4));
        Play(0.5);
        Assert.Equal((1, 21), (StageEditing.Instance.Snapshots, UsedCells()));
        // The same gesture would swap pieces in play, so no swap may have reached the game.
        Assert.DoesNotContain(Stage.Game.Inputs, input => input.Act == BoardAct.Swap);

        Click(Window, "LoadAutoSaveBtn");
        Play(1);
        Assert.Equal(25, UsedCells());

        // Turns 0 to 24 into a column and a row: 7 becomes (2,1).
        static int UsedCells() => Enumerable.Range(0, 25).Count(cell => Stage.Game.Area.IsUsed(new Position(cell % 5, cell / 5)));
    }

    [Fact]
    public void WhatWasTypedIsPlayedAndABadFieldKeepsTheEditorOpen()
    {
        Edit(Small);
        Field("StepLimit").Value = "many";
        PressEscape();
        // The line ends with the name of the bad field, which is why its last word is compared.
        Assert.Equal((true, "StepLimit"), (Windows.IsVisible<UIStageEditor>(), GlobalVars.EditStageModeStr.Split(' ').Last()));

        Field("StepLimit").Value = "9";
        PressEscape();
        Assert.False(Windows.IsVisible<UIStageEditor>());
        Assert.Equal(9, PlayUntilBoard().Game.StepsLeft);
    }

    [Fact]
    public void AStageWithoutAnOpeningSaysSo()
    {
        // Two cells in a row can never hold a match of three, so no opening can offer a move.
        Edit("steps 20\ncolors 5\nstars 1 2 3\ngoal 90 Red\nboard\n  ..\nbirths top\n");
        Assert.Equal("No opening has a move", GlobalVars.EditStageModeStr);
    }

    [Theory]
    [InlineData("GridNoneBtn", "Choose cells to make holes")]
    [InlineData("ChangeColor3", "Choose cells to change the colour")]
    [InlineData("EditPortal", "Portal: choose the first cell")]
    [InlineData("BirthTrans10", "A chosen cell gets: GenerateCap, birth Bee")]
    public void ASaveLeavesTheToolInTheHandAndSaysSo(string tool, string line)
    {
        Edit(Small);
        Click(Window, tool);
        Save();
        Assert.Equal(("Saved made", line), (GlobalVars.EditStageModeStr, GlobalVars.EditGridModeStr));

        Click(Window, "LoadAutoSaveBtn");
        // The tool stays in the hand after an undo as well, not only after the save.
        Assert.Equal(line, GlobalVars.EditGridModeStr);

        // Choosing the next tool must replace the line "Saved made".
        Click(Window, "GridNormalBtn");
        Assert.Equal("Choose cells to make them plain", GlobalVars.EditStageModeStr);
    }

    [Fact]
    public void AStarOffersNoVideoInATrial()
    {
        Edit(Small);
        GlobalVars.CurStageNum = 25;
        Click(Window, "CloseBtn");
        PlayMove();
        Play(5);
        // These are the conditions under which a video could be offered. They are checked first,
        // so that the hidden button below shows the effect of the trial and not of a missing
        // condition.
        Assert.True(Stage.Game.Score > 3 && GameEnviroment.Instance.OpenAddOneStep && GlobalVars.Ads!.CanPlayVideo(""));
        Assert.False(Stage.Head.GetChild("+1StepBtn").Active);
    }

    [Fact]
    public void AKillDuringTheSaveLeavesTheOldFileOrTheNewOne()
    {
        File.WriteAllText(StagePath, Small);
        StageSaveSoak.Kill(StagePath, times: 2, seed: 1);
    }

    [Fact]
    public void BoardAndFieldsFollowARevertAndAnotherStage()
    {
        Edit(Small);
        Click(Window, "GridNoneBtn");
        Touch(new Position(0, 4));
        Assert.False(Stage.Game.Area.IsUsed(new Position(0, 4)));
        Click(Window, "AdvanceBtn");
        // Typed in after the hole was made, so one revert has to take back the board and both
        // fields.
        Field("ItemBoxType").Value = "3";
        Field("StepLimit").Value = "9";
        Click(Window, "RevertBtn");
        Assert.Equal(("4", "20", true), (Field("ItemBoxType").Value, Field("StepLimit").Value, Stage.Game.Area.IsUsed(new Position(0, 4))));

        Field("LevelInput").Value = "7";
        Save();
        // Another number leads to stage 7, so the field must now show that stage's item, 5, and no
        // longer the 4 of the first stage.
        Assert.Equal((7, "5", 5), (Stage.Number, Field("ItemBoxType").Value, StageEditing.Standing.RandItemID));
    }

    [Fact]
    public void ADownloadedStageIsNotSaved()
    {
        string own = File.ReadAllText(Repository.PathOf("content/stages/Level5.txt"));
        StartInStage("Level5");
        string copy = WriteIntoACopy("Level5");
        // The cloud's text is the same as the file's, so the refusal must come from where the
        // stage was loaded and not from its content. The copy could be written, which makes the
        // check of its text count.
        CloudConfig.Save(new Dictionary<string, string> { ["Level5"] = own }, version: 1);
        UIStageEditor.Open();
        Field("StepLimit").Value = "99";
        Save();
        Assert.Equal((own, "Not saved: this file is read-only"), (File.ReadAllText(copy), GlobalVars.EditStageModeStr));
        Assert.DoesNotContain(Logged(LogLevel.Info), line => line.Contains("Saved"));
    }

    [Fact]
    public void ARiddleIsSavedAndShownAgainUntilAnotherNumberLeadsToTheMap()
    {
        StartInStage("Level5");
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Riddle;
        // With the riddle flow set, the loader takes a riddle's file instead of Level5, and the
        // editing is started again on that one.
        StageData riddle = GlobalVars.CurStageData = StageLoader.LoadChosen()!;
        Assert.StartsWith("RiddleLevel", riddle.fileName);
        StageEditing.Instance.Restart(riddle);
        string copy = WriteIntoACopy(riddle.fileName!);
        UIStageEditor.Open();
        Field("StepLimit").Value = "99";
        Save();
        // The second save shows that the first didn't lead the editor away from the riddle's file.
        Save();
        StageData saved = new StageDocument(copy).Load();
        Assert.Equal(2, Logged(LogLevel.Info).Count(line => line.Contains("Saved")));
        Assert.Equal((riddle.fileName, "99", 99), (StageEditing.Standing.fileName, Field("StepLimit").Value, saved.StepLimit));
        Assert.Equal(riddle.StarScore, saved.StarScore);

        // The content folder holds only what was copied into it, so stage 7 has to be there before
        // its number is saved.
        WriteIntoACopy("Level7");
        Field("LevelInput").Value = "7";
        Save();
        Assert.Equal(("Level7", "7", TAppFlow.GameMode_Normal), (StageEditing.Standing.fileName, Field("LevelInput").Value, GlobalVars.CurAppFlow));
    }

    /// <summary>
    /// Called at the start, so _file must be set by then.
    /// </summary>
    protected override BaseAppLauncher CreateLauncher() =>
        _file.Length > 0 ? new EditLauncher(Scene, Loop, EditOrder.Read(_file)) { Dev = true } : new TamsyAppLaucher(Scene, Loop) { Dev = true };

    private static TextInput Field(string name) => Windows.Get<UIStageEditor>().GetChildComponent<TextInput>(name);

    private void Edit(string stage)
    {
        _file = StagePath;
        File.WriteAllText(_file, stage);
        Start();
        PlayUntil(Window);
        Play(1);
    }

    private void Save()
    {
        // A click before the board is ready could come too early, for example right after a save
        // has opened the stage anew.
        PlayUntil(() => StageEditing.Board.IsReady);
        Click(Window, "SaveBtn");
    }

    /// <summary>From now on the content is a folder of this test, with this stage alone.</summary>
    private string WriteIntoACopy(string name)
    {
        string copy = Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, "content", "stages")).FullName, $"{name}.txt");
        // File.Copy throws when the target exists, so a test can copy a given stage only once.
        File.Copy(Repository.PathOf($"content/stages/{name}.txt"), copy);
        ConfigFiles.ContentFolder = Path.Combine(Folder, "content");
        return copy;
    }

    /// <summary>Stands in for a part of the view until the board is shown anew: it throws, or it displaces the hints, which the fixed step needs.</summary>
    private sealed class BrokenShow : BoardShow
    {
        private readonly BoardShow[] _shows;
        private readonly BoardShow _own;
        private readonly int _place;
        private readonly bool _throws;

        public BrokenShow(GameBlockArea view, bool throws)
            : base(view)
        {
            // The cast gives the view's own array, so putting this object into it changes what the
            // view runs.
            _shows = (BoardShow[])view.Shows;
            _throws = throws;
            // To fail in the view, it replaces the idle pieces and throws in Tick. To fail in the
            // fixed step, it takes the place of the hints and stays quiet, so the step can't find
            // them.
            _own = throws ? view.Get<IdlePieces>() : view.Get<PieceHints>();
            _place = Array.IndexOf(_shows, _own);
            _shows[_place] = this;
        }

        public override void Tick()
        {
            if (_throws)
            {
                throw new InvalidOperationException("On purpose");
            }
        }

        /// <summary>
        /// Puts the displaced show back before clearing it, so the failure ends once the board is
        /// cleared.
        /// </summary>
        public override void Clear() => (_shows[_place] = _own).Clear();
    }
}
