using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Play;

namespace Game.Editor;

/// <summary>The tools beside the board of a stage that is edited. The first tab says what a tap does, the second holds numbers and rules.</summary>
public sealed class UIStageEditor : UIWindow
{
    private Label ModeLine => field ??= GetChildComponent<Label>("EditModeStr");
    private Label GridLine => field ??= GetChildComponent<Label>("EditModeStr1");

    private EditorControls _controls = null!;
    private Palette? _palette;
    private GoalFields? _goals;
    private RuleBoards? _boards;
    private ValueFields? _fields;
    private EditorLayout _layout = null!;
    private ToolName _toolName = null!;

    public override BackKey BackKey => BackKey.Own;

    /// <summary>Edits the board while the window is shown.</summary>
    private BrushFinger Finger => field ??= new BrushFinger(Edit);

    private Palette Palette => _palette ??= new Palette(_controls);

    private GoalFields Goals => _goals ??= new GoalFields(_controls);

    private RuleBoards Boards => _boards ??= new RuleBoards(_controls);

    private ValueFields Fields => _fields ??= MakeFields();

    /// <summary>In place of the bars of the stage in play.</summary>
    public static void Open()
    {
        if (StageTry.Current is { Start.HasStarted: true, Game.IsOver: false })
        {
            GameLogic.Singleton.HideUI(hideHead: true);
            Windows.Get<UIStageEditor>().ShowWindow();
            Windows.Get<UIStageEditor>().RefreshControlls();
        }
    }

    /// <summary>All of it is too much for one tick, so a developer gets it piece by piece on the way into a stage. What is left undone is made when it is shown.</summary>
    public static void MakeAhead()
    {
        if (GlobalVars.DeveloperMode)
        {
            UILoading.Meanwhile(
                static () => Windows.Get<UIStageEditor>(),
                static () => _ = Windows.Get<UIStageEditor>().Palette,
                static () => _ = Windows.Get<UIStageEditor>().Goals,
                static () => _ = Windows.Get<UIStageEditor>().Boards,
                static () => _ = Windows.Get<UIStageEditor>().Fields);
        }
    }

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Right;

    public override void OnCreate()
    {
        _controls = new EditorControls(UIObject);
        _layout = new EditorLayout(GetChild("Tools"), GetChild("ModeLines"));
        _toolName = new ToolName(_controls, GetChild("ToolName"));
        AddButtonClick("CloseBtn", OnCloseClicked);
        AddButtonClick("BaseBtn", OpenBaseBoard);
        AddButtonClick("AdvanceBtn", OpenAdvanceBoard);
        _controls.Switch("InfoFlag", on => GlobalVars.ShowFlagInfo = on);
        _controls.Switch("InfoXY", on => GlobalVars.ShowXYInfo = on);
        _controls.Switch("DroppingToggle", on => GlobalVars.EditStopDroping = on);
    }

    public override void OnShow()
    {
        GlobalVars.EditStageMode = true;
        Finger.Begin();
        _controls.ClosePopUp();
        Palette.Reset();
        OpenBaseBoard();
        _controls.Toggle("InfoXY").SetSilently(GlobalVars.ShowXYInfo);
        RefreshControlls();
        if (StageTry.Current is not null)
        {
            StageEditing.WarnOfOpening();
        }

        OnUpdate();
    }

    public override void OnHide()
    {
        GlobalVars.EditStageMode = false;
        GlobalVars.EditState = TEditState.None;
        GlobalVars.EditStageModeStr = "";
        Finger.End();
        _layout.PutBack();
        if (StageTry.Current is not null)
        {
            StageEditing.Board.Release();
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (StageTry.Current is not { } stage || (stage.Game.IsOver && !StageEditing.IsTrial))
        {
            HideWindow(false);
            return;
        }

        _layout.Arrange(stage.View);
        _toolName.Follow(UIObject.Scene.Touches.Pointer, CurCamera);
        _controls.Toggle("InfoFlag").SetSilently(GlobalVars.ShowFlagInfo);
        ModeLine.Write(GlobalVars.EditStageModeStr);
        GridLine.Write(GlobalVars.EditGridModeStr);
    }

    /// <summary>On to the game, with all that was typed. A field that is of no use keeps the editor open.</summary>
    public void OnCloseClicked() => EditorControls.Checked(() =>
    {
        StageData typed = Fields.Read();
        if (StageDocument.Essence(typed) != StageDocument.Essence(StageEditing.Standing))
        {
            if (!StageEditing.IsReady())
            {
                return;
            }

            StageEditing.Instance.Restart(typed);
        }

        HideWindow(false);
        GameLogic.Singleton.ShowUI();
    });

    /// <summary>Whatever lies over the tools goes first.</summary>
    public override void OnBackKey()
    {
        if (!_controls.ClosePopUp())
        {
            OnCloseClicked();
        }
    }

    public void OpenBaseBoard() => ShowTab(isBase: true);

    public void OpenAdvanceBoard() => ShowTab(isBase: false);

    public void RefreshControlls()
    {
        if (StageTry.Current is not null)
        {
            Fields.Show(StageEditing.Standing);
        }
    }

    private bool Edit(Position cell, bool continues)
    {
        bool changed = false;
        EditorControls.Checked(() => changed = StageEditing.Instance.Tap(cell, Palette.MakeBrush(), continues));
        return changed;
    }

    private ValueFields MakeFields()
    {
        var fields = new ValueFields(_controls, Goals, Boards);
        _ = new StageButtons(_controls, fields, OpenBaseBoard);
        return fields;
    }

    private void ShowTab(bool isBase)
    {
        GetChild("Tab1Board").Active = GetChild("BaseBtn").Find("Mark")!.Active = isBase;
        GetChild("Tab2Board").Active = GetChild("AdvanceBtn").Find("Mark")!.Active = !isBase;
    }
}
