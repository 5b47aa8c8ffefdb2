/*
 * Keeps the stage's goals in text fields, one for each slot, and shows beside each the picture of
 * its kind. A slot's button opens the pop-up through ShowCollectSelector, which remembers the
 * slot; TakeChoice then writes the picked count and kind into that slot. The text is the only
 * store of a goal, so the pictures are worked out from it again after each change.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;
using Game.BoardView;
using Game.Play;

namespace Game.Editor;

/// <summary>The four goals, each as "count,kind", and the board on which a kind is picked by its picture.</summary>
internal sealed class GoalFields
{
    /// <summary>The kinds that have a picture.</summary>
    public static readonly IReadOnlyList<TBlockColor> Kinds = [.. Enum.GetValues<TBlockColor>().Where(kind => IconOf(kind).Length > 0)];

    private readonly EditorControls _controls;
    private readonly List<Node> _choices;
    private int _selectIndex;

    public GoalFields(EditorControls controls)
    {
        _controls = controls;
        // The choices stand in the order of Kinds, five in a row, and TakeChoice uses an index
        // into one for the other.
        _choices = EditorControls.Repeat(controls["BlockType1"], Kinds.Select(kind => $"BlockType{(int)kind}"), new Vector2(110, 0), 5, new Vector2(0, -58));
        foreach ((Node choice, TBlockColor kind) in _choices.Zip(Kinds))
        {
            EditorControls.Dress(choice.Find("Img")!, IconOf(kind), 42);
            // Makes the toggles exclusive. A second click on the chosen one leaves none on, and
            // TakeChoice then only closes the pop-up.
            choice.Get<Toggle>()!.OnChange = _ => SwitchOff(except: choice);
        }

        foreach (int slot in Enumerable.Range(0, StageData.GoalSlots))
        {
            controls.Click($"CollectChooseBtn{slot}", () => ShowCollectSelector(slot));
            Field(slot).OnChange = _ => RefreshCollectImg();
        }

        controls.Click("TargetSelectBtn", TakeChoice);
        controls.Click("CollectJellyBtn", AskForAllJelly);
    }

    public static string IconOf(TBlockColor kind) => BoardNames.CollectColorToIcon(kind, showJelly: false, stage: null);

    public void RefreshCollectImg()
    {
        for (int slot = 0; slot < StageData.GoalSlots; slot++)
        {
            // "12,3" gives the picture of kind 3, while "12" or "12,x" gives none and so the
            // smaller plus sign.
            string icon = Field(slot).Value.Split(',') is [_, string kind, ..] && int.TryParse(kind, out int number) ? BoardNames.PictureOfGoal((TBlockColor)number, null) : "";
            EditorControls.Dress(_controls[$"Collects{slot}Describe"], icon.Length > 0 ? icon : "SignPlus", icon.Length > 0 ? 42 : 24);
        }
    }

    private TextInput Field(int slot) => _controls.Input(StageFields.Goal(slot));

    private void SwitchOff(Node? except) => _choices.FindAll(choice => choice != except).ForEach(choice => choice.Get<Toggle>()!.SetSilently(false));

    private void ShowCollectSelector(int slot)
    {
        _selectIndex = slot;
        SwitchOff(except: null);
        foreach ((Node choice, TBlockColor kind) in _choices.Zip(Kinds))
        {
            EditorControls.SetCount(choice, "Num", StageTry.Current!.Game.Area.GetBlockTypeCount(kind));
        }

        _controls.OpenPopUp("TargetSelect");
    }

    private void TakeChoice()
    {
        // A count that can't be read throws before ClosePopUp, so the pop-up stays open for
        // correction while Checked reports the field.
        if (_choices.FindIndex(choice => choice.Get<Toggle>()!.Value) is >= 0 and int chosen)
        {
            Set(_selectIndex, EditorControls.CountOf(_choices[chosen], "Num"), Kinds[chosen]);
        }

        _controls.ClosePopUp();
    }

    private void AskForAllJelly()
    {
        // A slot is free if its text starts with 0: "0,5" is, but "10,5" and an empty text are
        // not. With no free slot the result is -1 and nothing is written.
        int free = Enumerable.Range(0, StageData.GoalSlots).FirstOrDefault(slot => Field(slot).Value.StartsWith('0'), -1);
        if (free >= 0 && StageEditing.Standing.JellyCount is > 0 and int jelly)
        {
            Set(free, jelly, TBlockColor.Jelly);
        }
    }

    private void Set(int slot, int count, TBlockColor kind)
    {
        Field(slot).Value = StageFields.Join(count, (int)kind);
        RefreshCollectImg();
    }
}
