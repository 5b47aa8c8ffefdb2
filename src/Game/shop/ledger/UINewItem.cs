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

    private GoodsRows Items => field ??= GetChildComponent<GoodsRows>();
    private RewardCeremony Ceremony => field ??= GetChildComponent<RewardCeremony>();
    private Button OKBtn => field ??= GetChildComponent<Button>();

    private readonly RewardCollection _goods = new();
    private Action? _callback;
    private bool _presented;

    public override BackKey BackKey => GlobalVars.IsInStage || GlobalVars.CurAppFlow == TAppFlow.Map ? BackKey.Dead : BackKey.PopUp;

    private static UINewItem Instance => Windows.Get<UINewItem>();

    public static void AppendGold(int goldNum) => Instance.Append(RewardValue.Coins(goldNum));

    public static void AppendPetPoint(int petPointNum) => Instance.Append(RewardValue.PetPoints(petPointNum));

    public static void AppendItem(PurchasedItem item, int num, int timelimit) => Instance.Append(RewardValue.Item(item, num, timelimit));

    /// <summary>Appends a whole bundle and shows it.</summary>
    /// <inheritdoc cref="ShowItems"/>
    public static void Show(GameRewards goods, Action? callback = null, bool over = false)
    {
        goods.Items.ForEach(Instance.Append);
        ShowItems(callback, over);
    }

    /// <summary>Shows what was appended, in place of the pop-up.</summary>
    /// <param name="callback">Runs once, when the window goes.</param>
    /// <param name="over">The pop-up comes back afterwards.</param>
    public static void ShowItems(Action? callback, bool over = false)
    {
        UINewItem window = Instance;
        window._callback += callback;
        window._presented = false;
        Windows.Open(window, over);
        window.Present();
    }

    public override void OnCreate()
    {
        OKBtn.OnClick = Collect;
        GetChildComponent<PressReceiver>("Hurry").OnPressFunc += LeaveEarly;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => Present();

    public override void OnHide()
    {
        if (!IsHeld)
        {
            End();
        }
    }

    private void Append(RewardValue goods)
    {
        // It was covered, and then dropped with all other pop-ups.
        if (_presented && !IsHeld)
        {
            End();
        }

        _goods.Add(goods);
    }

    /// <summary>Once for a collection, however often the window is uncovered.</summary>
    private void Present()
    {
        if (_presented)
        {
            return;
        }

        _presented = true;
        OKBtn.SetUsable(true);
        Timer.DropDelayFuncs(this);
        RewardShow.Hold(this, _goods.Entries.Take(Slots));
        Ceremony.Begin(() =>
        {
            GetChild("Confetti").Active = _goods.IsGrand;
            Items.Show(_goods.Entries);
        });
        if (_goods.Entries.Count > Slots)
        {
            Log.Warning("Some rewards have no slot", ("rewards", string.Join(',', _goods.Entries.Skip(Slots))));
        }
    }

    private void Collect()
    {
        OKBtn.SetUsable(false);
        Ceremony.Leave();
        bool leadsOn = GlobalVars.IsInStage || Windows.State is { SubWindowCount: > 0 };
        RewardShow.Fly(_goods.Entries.Zip(Items.Slots), leadsOn ? () => RewardShow.WhenCaught(Leave, this) : Leave, owner: this);
    }

    private void Leave()
    {
        bool covered = !Visible;
        Close();
        if (covered)
        {
            End();
        }
    }

    /// <summary>Nobody has to watch the bag: what still flies goes on without the window.</summary>
    private void LeaveEarly()
    {
        if (!OKBtn.Enabled)
        {
            Close();
        }
    }

    private void End()
    {
        Timer.DropDelayFuncs(this);
        _goods.Clear();
        _presented = false;
        Action? callback = _callback;
        _callback = null;
        Guard.Run("the end of a reward", callback);
    }
}
