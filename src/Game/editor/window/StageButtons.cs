using Foundation;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.Play;

namespace Game.Editor;

/// <summary>The buttons that act on the stage as a whole: save, undo, the restarts and the variants.</summary>
internal sealed class StageButtons
{
    private const int Seeds = 1000;

    private static readonly (string Button, EditStageLoadMode Mode, string Suffix)[] Variants =
    [
        ("TestABtn", EditStageLoadMode.Normal, ""), ("TestBBtn", EditStageLoadMode.TestB, "B"), ("TestCBtn", EditStageLoadMode.TestC, "C"),
        ("EasyStageBtn", EditStageLoadMode.Easy, "E"), ("HardStageBtn", EditStageLoadMode.Hard, "H"),
    ];

    private readonly EditorControls _controls;
    private readonly ValueFields _fields;

    public StageButtons(EditorControls controls, ValueFields fields, Action openBaseBoard)
    {
        _controls = controls;
        _fields = fields;
        controls.Click("SaveBtn", OnSaveClicked);
        controls.Click("LoadAutoSaveBtn", () => Editing.CtrlZ());
        controls.Click("RestartBtn", RestartFromFile);
        controls.Click("RevertBtn", RestartFromFile);
        controls.Click("ReSeedBtn", () => Rework(WithNewSeed));
        controls.Click("GridClearBtn", () => Rework(StageRework.Cleared));
        controls.Click("CreateAreaBtn", () => Rework(WithTypedArea));
        controls.Click("ClearAllPortalBtn", () => Editing.ClearLinks());
        controls.Click("ResortBtn", () => ModeLine.Say(StageTry.Current!.Game.Reshuffle() ? EditOutcome.Done : EditOutcome.Busy));
        controls.Click("HelpBtn", ShowHint);
        controls.Click("NormalStageBtn", () =>
        {
            GlobalVars.StageMode = EditStageLoadMode.Normal;
            openBaseBoard();
            RestartFromFile();
        });
        foreach ((string button, EditStageLoadMode mode, string suffix) in Variants)
        {
            controls.Click(button, () => ChooseVariant(mode, suffix));
        }
    }

    private static StageEditing Editing => StageEditing.Instance;

    private static void ShowHint()
    {
        StageEditing.Board.Help();
        StageTry.Current!.View.Get<PieceHints>().ShowHelpAnim();
    }

    private static StageData WithNewSeed(StageData whole)
    {
        StageData stage = StageSnapshot.ForFile(whole);
        stage.Seed = GlobalVars.Seed.Next(1, Seeds);
        return stage;
    }

    private StageData WithTypedArea(StageData whole) =>
        _controls.Input("AreaTxt").Value.Split(',').Select(part => StageFields.Count(part, "AreaTxt")).ToArray()
            is [< GameArea.BlockCountX and int column, < GameArea.BlockCountY and int row]
            ? StageRework.WithArea(whole, column, row, CapsConfig.Instance.BoardSettings)
            : throw new FormatException("AreaTxt");

    private void OnSaveClicked()
    {
        StageData stage = _fields.Read();
        StageData? next = _fields.OtherNumber is { } number
            ? (StageLoader.FindLevel(number) is null ? null : StageLoader.LoadStage(number)) ?? throw new FormatException("LevelInput")
            : null;
        if (StageEditing.IsReady() && Editing.Save(stage, next))
        {
            _fields.Show(StageEditing.Standing);
        }
    }

    private void Rework(Func<StageData, StageData> rework)
    {
        StageData stage = rework(_fields.Read());
        if (StageEditing.IsReady())
        {
            Editing.Restart(stage);
            _fields.Show(stage);
        }
    }

    private void RestartFromFile()
    {
        if (Editing.RestartFromFile())
        {
            _fields.Show(StageEditing.Standing);
        }
    }

    private void ChooseVariant(EditStageLoadMode mode, string suffix)
    {
        GlobalVars.StageMode = mode;
        if (CapsConfig.Instance.LevelMap.ContainsKey($"{GlobalVars.CurStageData!.LoadedStageNum}{suffix}"))
        {
            RestartFromFile();
            return;
        }

        Log.Error($"没有配置{mode}关卡!");
        ModeLine.Say("EditNoVariant", mode);
    }
}
