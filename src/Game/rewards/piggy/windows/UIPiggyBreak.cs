using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.Rewards;

/// <summary>Opens the piggy bank: the free one for a video, the others through the store, which also shows their goods.</summary>
public sealed class UIPiggyBreak : PiggyWindow
{
    /// <summary>Seconds until the hammer strikes, as in the clip "Break", and until the window closes.</summary>
    private const double StrikeTime = 0.5;
    private const double BreakTime = 2.5;

    private const float GiftWidth = 120;

    private ClipPlayer Scene => field ??= GetChildComponent<ClipPlayer>();
    private GoodsSlot Coin => field ??= GetChildComponent<GoodsSlot>();
    private GoodsRows Reward => field ??= GetChildComponent<GoodsRows>("RewardBoard");

    private bool _isOpenClick;
    private PiggyType _shown;

    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("OpenBtn", OnClickBreak);
    }

    public override void OnShow()
    {
        _isOpenClick = false;
        _shown = Piggy.CurrType;
        Scene.Play("Rest");
        SetBroken(false);
        ShowFigure();
        ShowContents(Piggy.GetPiggyRewards());
        ShowPrice(GetChildComponent<PriceTag>("OpenBtn"));
        GetChildComponent<Label>("Des").Key = Piggy.IsPiggyFull() ? "Piggy_Open_2" : "Piggy_Open_1";
    }

    /// <summary>A purchase of earlier may open it while the player looks on.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!_isOpenClick && _shown != Piggy.CurrType && Windows.Front == this)
        {
            Close();
        }
    }

    public override void OnHide() => Timer.DropDelayFuncs(this);

    private static void ShowPrice(PriceTag price)
    {
        if (Piggy.IsPaid)
        {
            price.ShowText(PriceText);
        }
        else if (PiggyManager.HasVideo)
        {
            price.ShowVideo();
        }
        else
        {
            price.ShowKey("Piggy_Open_Free");
        }
    }

    private void ShowContents(GameRewards contents)
    {
        Coin.Show(contents.Items[0]);
        Reward.Show(contents.Items[1..]);

        // Coins, sign and gifts stand in the middle as one row, however many gifts there are.
        float gifts = Math.Min(Reward.Slots.Count * GiftWidth, Reward.Room.X);
        GetChild("Coins").LocalPositionX(-gifts / 2);
    }

    private void SetBroken(bool broken)
    {
        GetChild("Figure").Active = !broken;
        GetChild("Pieces").Active = broken;
        GetChildComponent<Button>("OpenBtn").Grey = broken;
    }

    private void OnClickBreak()
    {
        if (_isOpenClick)
        {
            return;
        }

        _isOpenClick = true;
        GameRewards contents = Piggy.GetPiggyRewards();
        if (!Piggy.IsCanOpen())
        {
            // It has expired meanwhile, or a late purchase has opened it.
            Close();
        }
        else if (Piggy.IsPaid)
        {
            Piggy.Buy();
        }
        else if (PiggyManager.HasVideo)
        {
            AdEvents.Send("Ads:PiggyFree");
            UIADVideoTip.ShowCoinTip(() => PiggyManager.PlayVideo(() => BreakPiggy(contents)), contents.Items[0].Value);
        }
        else
        {
            BreakPiggy(contents);
            Analytics.DesignEvent("Piggy:FreeNoVideo");
        }
    }

    private void BreakPiggy(GameRewards contents)
    {
        // The question before a video has taken its place.
        Windows.Open(this, over: true);
        _isOpenClick = true;
        if (!Piggy.OpenFreePiggy(contents))
        {
            Close();
            return;
        }

        ShowContents(contents);
        RewardShow.Hold(this, contents.Items);
        Scene.Play("Break");
        Timer.AddDelayFunc(StrikeTime, Shatter, this);
        Timer.AddDelayFunc(BreakTime, Close, this);
    }

    private void Shatter()
    {
        SetBroken(true);
        GlobalVars.Sounds?.PlaySound("PiggyBreak");
        RewardShow.Fly(Reward.Slots.Prepend(Coin).Select(slot => (slot.Goods!, slot)), next: null, this);
    }
}
