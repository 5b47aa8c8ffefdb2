using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.Shop;

/// <summary>
/// Shows what the player has just got. It books nothing: who opens it has been to the <see cref="Ledger"/>
/// already, so it can be closed in any way.
/// </summary>
public sealed class UINewItem : UIWindow
{
    private const int Slots = 8;

    /// <summary>One entry for each kind, in the order in which they came.</summary>
    private readonly List<RewardValue> _goods = [];
    private GoodsSlot[] _slots = [];
    private Button _okBtn = null!;
    private Action? _callback;

    private static UINewItem Instance => Windows.Get<UINewItem>();

    public static void AppendGold(int goldNum) => Instance.Append(RewardValue.Coins(goldNum));

    public static void AppendPetPoint(int petPointNum) => Instance.Append(RewardValue.PetPoints(petPointNum));

    public static void AppendItem(PurchasedItem item, int num, int timelimit) => Instance.Append(RewardValue.Item(item, num, timelimit));

    /// <summary>Appends a whole bundle and shows it.</summary>
    /// <inheritdoc cref="ShowItems"/>
    public static void Show(GameRewards goods, Action? callback = null)
    {
        goods.Items.ForEach(Instance.Append);
        ShowItems(callback);
    }

    /// <summary>Shows what was appended, in place of the pop-up.</summary>
    /// <param name="callback">Runs once, when the window is hidden.</param>
    public static void ShowItems(Action? callback)
    {
        Instance._callback += callback;
        Windows.Open<UINewItem>();
    }

    public override void OnCreate()
    {
        _slots = [.. Enumerable.Range(1, Slots).Select(number => GetChildComponent<GoodsSlot>($"Item{number}"))];
        _okBtn = AddButtonClick("OKBtn", Collect);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnPreShow()
    {
        for (int i = 0; i < Slots; i++)
        {
            _slots[i].Node.Active = i < _goods.Count;
            if (i < _goods.Count)
            {
                _slots[i].Show(_goods[i]);
            }
        }

        GetChildComponent<Grid>("Items").Reposition();
        _okBtn.Enabled = true;
    }

    public override void OnShow() => RewardShow.Hold(this, _goods);

    public override void OnHide()
    {
        Timer.DropDelayFuncs(this);
        _goods.Clear();
        Action? callback = _callback;
        _callback = null;
        Guard.Run("the end of a reward", callback);
    }

    private void Append(RewardValue goods) => _goods.Add(goods);

    private void Collect()
    {
        _okBtn.Enabled = false;
        RewardShow.Fly(_goods.Zip(_slots), afterItems: 0.3, withoutItems: 1, Close, owner: this);
    }
}
