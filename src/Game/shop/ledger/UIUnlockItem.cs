using System.Numerics;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Modes;

namespace Game.Shop;

/// <summary>Shows what a board on the map has unlocked, or what lay in a riddle's box. It books nothing itself.</summary>
public sealed class UIUnlockItem : UIWindow
{
    /// <summary>Where the slots stand, for one entry, for two and for three.</summary>
    private static readonly float[][] Places = [[0], [-100, 100], [-185, 0, 185]];

    private RewardCeremony Ceremony => field ??= GetChildComponent<RewardCeremony>();
    private Button OKBtn => field ??= GetChildComponent<Button>();

    private RewardValue[] _rewards = [];
    private GoodsSlot[] _slots = [];
    private bool _boxTaken;

    /// <summary>The player is to see it before the map leads on.</summary>
    public static bool IsWaiting => MapPopManager.Waiting.OfType<UIUnlockItem>().Any();

    private static bool IsOfRiddle => GlobalVars.CurAppFlow == TAppFlow.RiddleScreen;

    public void SetRewards(GameRewards rewards) => SetRewards(rewards.Items);

    public void SetRewards(IEnumerable<RewardValue> rewards)
    {
        _rewards = [.. rewards.Take(Places.Length)];
        _boxTaken = false;
    }

    public override void OnCreate()
    {
        _slots = [.. new CellList(GetChild("Item")).Show(Places.Length).Select(slot => slot.Get<GoodsSlot>()!)];
        OKBtn.OnClick = Collect;
        GetChildComponent<PressReceiver>("Hurry").OnPressFunc += LeaveEarly;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GetChildComponent<Label>("TitleLabel").Key = IsOfRiddle ? "UIRiddleGetItemTitle" : "UITitleunBoosterLock";
        GetChildComponent<Label>("MessageLabel").Key = MessageKey();
        GetChildComponent<Sprite>("Lock").Picture = IsOfRiddle ? "GiftRed" : "ItemPreGame_UnlockLevel";
        GetChild("Speech").Active = !IsOfRiddle;
        GetChild("Group").LocalPositionY(IsOfRiddle ? -70 : 0);
        OKBtn.SetUsable(true);
        Ceremony.Begin(FillSlots);
        if (!IsOfRiddle)
        {
            RewardShow.Hold(this, _rewards.Take(1));
        }
    }

    public override void OnHide() => Timer.DropDelayFuncs(this);

    public override void OnCloseWindow() => _rewards = [];

    private string MessageKey()
    {
        if (_rewards is not [{ Type: GameRewardType.Item, ItemId: var item }, ..])
        {
            return "UnlockReward";
        }

        string key = $"UnlockItem{(int)item}";
        return UIObject.Scene.Services.Texts.Has(key) ? key : item.IntroKey();
    }

    private void FillSlots()
    {
        char times = GameEnviroment.Instance.CurLanguage == Language.Chinese ? 'x' : 'X';
        float scale = _rewards.Length == 1 ? 1.3f : 0.9f;
        foreach ((int i, GoodsSlot slot) in _slots.Index())
        {
            slot.Node.Active = i < _rewards.Length;
            if (slot.Node.Active)
            {
                slot.Show(_rewards[i]);
                slot.Amount?.Write($" {times} {_rewards[i].Value}");
                slot.Node.Position = new Vector3(Places[_rewards.Length - 1][i], 0, 0);
                slot.Node.Scale = new Vector3(scale, scale, 1);
            }
        }
    }

    private void Collect()
    {
        OKBtn.SetUsable(false);
        Ceremony.Leave();
        if (IsOfRiddle)
        {
            TakeBox();
        }

        RewardShow.Fly(_rewards.Take(IsOfRiddle ? Places.Length : 1).Zip(_slots), () => RewardShow.WhenCaught(Leave, this), owner: this);
    }

    /// <summary>Nobody has to watch the bag: what still flies goes on without the window.</summary>
    private void LeaveEarly()
    {
        if (!OKBtn.Enabled && Windows.Front == this)
        {
            Leave();
        }
    }

    /// <summary>A new booster leads to the stage for which it can be chosen.</summary>
    private void Leave()
    {
        Close();
        if (!IsOfRiddle)
        {
            MapController.Instance.OnStageClicked(0);
        }
    }

    /// <summary>Once, though a window that was covered offers its button again.</summary>
    private void TakeBox()
    {
        if (!_boxTaken)
        {
            _boxTaken = true;
            RiddleManager.Instance?.GetReward();
            RewardShow.Hold(this, _rewards);
        }
    }
}
