/*
 * Lays out the bag's entries as a grid and rebuilds the whole grid on showing, when items run out,
 * and after hearts were used from the detail board. BagDetail holds the chosen entry and needs
 * OnUpdate to pass on each update for its countdown and its closing. The subscription to expiring
 * items lasts from OnShow to OnHide.
 */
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

    /// <summary>The slots are drawn for this spacing, and shrink with it.</summary>
    private static readonly Vector2 UsualStep = new(150, -200);

    private CellList Slots => field ??= new CellList(GetChild("ItemTrans"));

    private BagDetail _detail = null!;

    private static Vector2 Step => GameEnviroment.Instance.CurSkin == SkinName.Wrenmarsh ? new(120, -180) : UsualStep;

    public override void OnCreate()
    {
        _detail = new BagDetail(this, used: Rebuild);
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        // Paired with the removal in OnHide; without that, each showing would add another handler
        // and a hidden bag would go on rebuilding.
        GameUserItemManager.Instance.OnItemTimeOut += OnItemTimeOut;
        GetChildComponent<ScrollView>("List").Reset();
        _detail.HideAtOnce();
        Rebuild();
    }

    public override void OnHide() => GameUserItemManager.Instance.OnItemTimeOut -= OnItemTimeOut;

    public override void OnUpdate()
    {
        base.OnUpdate();
        _detail.Update();
    }

    private void OnItemTimeOut(List<GameUserItem> expired)
    {
        // The board closes before the slots are refilled, so it doesn't go on describing an entry
        // that has run out.
        _detail.CloseIfAmong(expired);
        Rebuild();
    }

    private void Rebuild()
    {
        List<GameUserItem> entries = GameUserItemManager.Instance.GetBagItems();
        foreach ((int i, Node slot) in Slots.Show(entries.Count).Index())
        {
            slot.Name = $"Item{i}";
            // Entry 4 with the usual step lands in column 1, row 1: x is -150 + 150 = 0, and y is
            // 200 below the first slot. The first slot keeps its own y, so repeated rebuilds don't
            // drift.
            slot.Position = new Vector3(new Vector2(-Step.X, Slots.First.Position.Y) + (new Vector2(i % Columns, i / Columns) * Step), 0);
            // Both axes take the ratio of the widths, so a step of 120 gives 0.8 and the slot
            // isn't distorted.
            slot.Scale = new Vector3(new Vector2(Step.X / UsualStep.X), 1);
            Fill(slot, entries[i]);
        }

        GetChild("Empty").Active = entries.Count == 0;
    }

    private void Fill(Node slot, GameUserItem entry)
    {
        slot.Find<Label>("ItemName")!.Key = entry.Item.NameKey();
        slot.Find<Label>("ItemNum")!.Write($"x{entry.Count}");
        slot.Find("TimeItem")!.Active = entry.Type == UserItemType.Time;
        slot.Find<Sprite>("ItemBtn")!.Picture = entry.Item.Picture();
        // Assigned rather than added, so a slot that is filled again opens only its latest entry.
        slot.Find<Button>("ItemBtn")!.OnClick = () => _detail.Open(entry, slot);
    }
}
