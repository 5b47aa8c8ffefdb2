using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>What the player owns, with what runs out first. A tap on an entry tells more of it.</summary>
public sealed class UIBaggage : UIWindow
{
    private const int Columns = 3;

    private readonly List<Node> _slots = [];
    private BagDetail _detail = null!;

    private static Vector2 Step => GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh ? new(120, -180) : new(150, -200);

    public override void OnCreate()
    {
        _slots.Add(GetChild("ItemTrans"));
        _detail = new BagDetail(this, used: Rebuild);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GameUserItemManager.Instance?.OnItemTimeOut += OnItemTimeOut;
        GetChildComponent<ScrollView>("List").Reset();
        _detail.HideAtOnce();
        Rebuild();
    }

    public override void OnHide() => GameUserItemManager.Instance?.OnItemTimeOut -= OnItemTimeOut;

    public override void OnUpdate()
    {
        base.OnUpdate();
        _detail.Update();
    }

    private void OnItemTimeOut(List<GameUserItem> expired)
    {
        _detail.CloseIfAmong(expired);
        Rebuild();
    }

    private void Rebuild()
    {
        List<GameUserItem> entries = GameUserItemManager.Instance?.GetBagItems() ?? [];
        while (_slots.Count < entries.Count)
        {
            _slots.Add(_slots[0].Copy());
        }

        foreach ((int i, Node slot) in _slots.Index())
        {
            slot.Active = i < entries.Count;
            if (slot.Active)
            {
                slot.Name = $"Item{i}";
                slot.Position = _slots[0].Position + new Vector3(new Vector2(i % Columns, i / Columns) * Step, 0);
                Fill(slot, entries[i]);
            }
        }

        GetChild("Empty").Active = entries.Count == 0;
    }

    private void Fill(Node slot, GameUserItem entry)
    {
        slot.Find<Label>("ItemName")!.Key = entry.Item.NameKey();
        slot.Find<Label>("ItemNum")!.Write($"x{entry.Count}");
        slot.Find("TimeItem")!.Active = entry.Type == UserItemType.Time;
        slot.Find<Sprite>("ItemBtn")!.Picture = entry.Item.ToString();
        slot.Find<Button>("ItemBtn")!.OnClick = () => _detail.Open(entry, slot);
    }
}
