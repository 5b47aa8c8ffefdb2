using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>The open stages that still have stars to give, to choose one from.</summary>
public sealed class UIGetMoreStar : UIWindow
{
    private const int AllStars = 3;
    private const int Columns = 3;
    private const int ColumnWidth = 120;
    private const int RowHeight = 150;

    private readonly List<Node> _levels = [];
    private Node _levelItem = null!;
    private Button _playButton = null!;
    private Node? _curSelect;
    private int _curSelectIndex = -1;

    public override void OnCreate()
    {
        _levelItem = GetChild("Level");
        _playButton = AddButtonClick("PlayBtn", OnPlay);
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        Clear();
        foreach ((int index, int stars) in LocalUser.Current.StageStars.Take(LocalUser.Current.StageAvailableCount).Index())
        {
            if (stars < AllStars)
            {
                InitItem(AddItem(), index);
            }
        }

        GetChild("Empty").Active = _levels.Count == 0;
        GetChildComponent<ScrollView>("ListLevel").Reset();
    }

    public void InitItem(Button button, int index)
    {
        Node item = button.Node;
        string kind = CapsConfig.IsHardStage(index + 1) ? "_hard" : "";
        item.Name = $"Level{index + 1}";
        item.Find("LevelFrame")!.Active = false;
        item.Find<Label>("LevelTxt")!.Write($"{index + 1}");
        item.Find<Sprite>("Star")!.Picture = $"MapPointStar{LocalUser.Current.StageStars[index]}{kind}";
        button.OnClick = () => Select(item, index);
    }

    public void Clear()
    {
        Select(null, -1);
        _levels.ForEach(level => level.Destroy());
        _levels.Clear();
    }

    /// <summary>The map goes to the chosen stage and opens it.</summary>
    public void OnPlay()
    {
        int stage = _curSelectIndex + 1;
        Close();
        if (stage > 0 && MapController.Instance is { } map)
        {
            map.MoveToStage(stage, () => map.ClickStage(stage));
        }
    }

    public override void OnHideEffectPlayOver()
    {
        Clear();
        base.OnHideEffectPlayOver();
    }

    private Button AddItem()
    {
        (int row, int column) = Math.DivRem(_levels.Count, Columns);
        Node item = _levelItem.Copy();
        item.Position = _levelItem.Position + new Vector3(column * ColumnWidth, -row * RowHeight, 0);
        item.Active = true;
        _levels.Add(item);
        return item.Get<Button>()!;
    }

    private void Select(Node? item, int index)
    {
        _curSelect?.Find("Select")!.Active = false;
        (_curSelect, _curSelectIndex) = (item, index);
        item?.Find("Select")!.Active = true;
        _playButton.SetUsable(item is not null);
    }
}
