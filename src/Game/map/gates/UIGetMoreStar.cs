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

    private Button PlayBtn => field ??= GetChildComponent<Button>();
    private CellList Levels => field ??= new CellList(GetChild("Level"));

    private Node? _curSelect;
    private int _curSelectIndex = -1;

    public override void OnCreate()
    {
        PlayBtn.OnClick = OnPlay;
        AddButtonClick("CancelBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        Clear();
        IEnumerable<int> stars = LocalUser.Current.StageStars.Take(LocalUser.Current.StageAvailableCount);
        int[] open = [.. stars.Index().Where(static stage => stage.Item < AllStars).Select(static stage => stage.Index)];
        foreach ((int place, Node item) in Levels.Show(open.Length).Index())
        {
            (int row, int column) = Math.DivRem(place, Columns);
            item.Position = Levels.First.Position + new Vector3(column * ColumnWidth, -row * RowHeight, 0);
            InitItem(item.Get<Button>()!, open[place]);
        }

        GetChild("Empty").Active = open.Length == 0;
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
        Levels.Show(0);
    }

    /// <summary>The map goes to the chosen stage and opens it.</summary>
    public void OnPlay()
    {
        int stage = _curSelectIndex + 1;
        Close();
        if (stage > 0)
        {
            MapController.Instance.LeadToStage(stage);
        }
    }

    public override void OnHideEffectPlayOver()
    {
        Clear();
        base.OnHideEffectPlayOver();
    }

    private void Select(Node? item, int index)
    {
        _curSelect?.Find("Select")!.Active = false;
        _curSelect = item;
        _curSelectIndex = index;
        item?.Find("Select")!.Active = true;
        PlayBtn.SetUsable(item is not null);
    }
}
