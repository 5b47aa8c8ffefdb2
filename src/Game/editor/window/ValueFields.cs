using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Modes;

namespace Game.Editor;

/// <summary>The fields of the second tab. They show one stage, and what is typed into them stays there until it is asked for.</summary>
internal sealed class ValueFields
{
    private readonly EditorControls _controls;
    private readonly GoalFields _goals;
    private StageFields _fields = new(new StageData());
    private int _number;

    public ValueFields(EditorControls controls, GoalFields goals, RuleBoards boards)
    {
        _controls = controls;
        _goals = goals;
        List<Node> rows = EditorControls.Repeat(controls["SPDrop1"], StageFields.Dropping.Select(special => $"SP{special}"), new Vector2(60, 0));
        foreach ((Node row, TSpecialBlock special) in rows.Zip(StageFields.Dropping))
        {
            EditorControls.Dress(row.Find("Img/Icon")!, BoardNames.GetSpecialImgStr(special), 38);
            row.Find("Img/More")!.Active = special is TSpecialBlock.RandomBox or TSpecialBlock.Syrup;
            controls.Name(row.Find("Img")!, $"{special}");
            row.Find<Button>("Img")!.OnClick = () => boards.OpenBoardOf(special);
            row.Find<Button>("LinkBtn")!.OnClick = () => boards.ShowDropLinkBoard(_fields.Links[special], ShowLinks);
        }

        ChangeAtOnce("TimeBombSingleSpace", (stage, steps) => stage.TimeBombCountDown = steps, "时间炸弹倒计时填写错误! ");
        ChangeAtOnce("ItemBoxType", (stage, item) => stage.RandItemID = item, complaint: null);
    }

    /// <summary>The number that was typed in place of the stage's own, if any.</summary>
    /// <exception cref="FormatException">It is no number.</exception>
    public int? OtherNumber => _controls.Count("LevelInput") is var number && number != _number ? number : null;

    public void Show(StageData stage)
    {
        _fields = new StageFields(stage);
        foreach ((string name, string text) in _fields.Texts)
        {
            _controls.Input(name).Value = text;
        }

        _number = GlobalVars.IsInRiddles ? RiddleManager.Instance?.GetCurrentRiddleId() ?? 1 : GlobalVars.CurStageNum;
        _controls.Input("LevelInput").Value = StageFields.Join(_number);
        _controls["FileNameLabel"].Get<Label>()!.Text = stage.fileName ?? "";
        _controls.Toggle("UseColorArrayCheck").SetSilently(_fields.UseColorArray);
        _goals.RefreshCollectImg();
        ShowLinks();
    }

    /// <summary>The board as it stands, with all that the fields say.</summary>
    /// <exception cref="FormatException">A field is of no use.</exception>
    public StageData Read()
    {
        foreach (string name in _fields.Texts.Keys.ToList())
        {
            _fields.Texts[name] = _controls.Input(name).Value;
        }

        _fields.UseColorArray = _controls.Toggle("UseColorArrayCheck").Value;
        return _fields.AppliedTo(StageEditing.Standing);
    }

    private void ShowLinks()
    {
        foreach (TSpecialBlock special in StageFields.Dropping)
        {
            _controls[$"SP{special}/LinkBtn/Mark"].Active = _fields.Links[special].Count > 0;
        }
    }

    /// <summary>The next tap needs these, so they don't wait for a save.</summary>
    private void ChangeAtOnce(string field, Action<StageData, int> set, string? complaint) => _controls.Input(field).OnChange = text =>
    {
        try
        {
            int value = StageFields.Count(text, field);
            StageEditing.Instance.ChangeRule(stage => set(stage, value));
        }
        catch (FormatException)
        {
            if (complaint is not null && text.Length > 0)
            {
                Log.Error(complaint + text);
            }

            ModeLine.Say("EditBadField", field);
        }
    };
}
