using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>Shows the offer of one position, for money or for videos, for as long as it stands.</summary>
public sealed class UIGift : UIWindow
{
    /// <summary>Who closes it within so many seconds hasn't looked at it.</summary>
    private const double Glance = 2;

    /// <summary>Seconds in which the bar fills up, before the goods are shown.</summary>
    private const double BarSeconds = 0.7;

    private PaidOfferBoard Paid => field ??= new PaidOfferBoard(GetChild("Normal"));
    private VideoOfferBoard Video => field ??= new VideoOfferBoard(GetChild("Ads"));

    private readonly EffectScope _effects = new();
    private CloudGiftBag? _bag;
    private double? _showTime;
    private int _debugIndex;

    /// <summary>Unlike <see cref="popPos"/>, it lasts while the window is covered.</summary>
    private GiftBagManager.PopPos _position;

    public override BackKey BackKey => BackKey.Own;

    /// <summary>For which moment the offer is that waits or is shown.</summary>
    public GiftBagManager.PopPos popPos { get; set; }

    public bool IsRevealing => Paid.IsRevealing;

    /// <summary>Of the face that is shown.</summary>
    private Button CloseBtn => _bag is { IsByVideo: true } ? Video.CancelBtn : Paid.CancelBtn;

    private static GiftBagManager Gifts => GiftBagManager.Instance!;

    public override void OnCreate()
    {
        Paid.ConfirmBtn.OnClick = Video.WatchVideoBtn.OnClick = OnConfirm;
        Paid.CancelBtn.OnClick = Video.CancelBtn.OnClick = Close;
        GetChildComponentIfExist<Button>("DebugBtn")?.OnClick = () => RefreshUI(Gifts.GiftBags[_debugIndex++ % Gifts.GiftBags.Count]);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        bool isUncovered = popPos == GiftBagManager.PopPos.None && _bag is not null;
        if (isUncovered)
        {
            popPos = _position;
            return;
        }

        _position = popPos;
        RefreshUI(GiftBagManager.Instance?.GetCurrent(popPos));
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_bag is { IsByVideo: true })
        {
            Video.ShowWait(Gifts.AdsCDTime);
        }

        // It has run out, or a late purchase has come. The last video's way to the goods isn't cut short.
        if (Windows.Front == this && (_bag is null || (CloseBtn.Enabled && !Gifts.CheckCanPop(_position))))
        {
            Close();
        }
    }

    public override void OnHide()
    {
        popPos = GiftBagManager.PopPos.None;
        if (IsHeld)
        {
            return;
        }

        if (Timer.GetSysTimeSinceStartUp() - _showTime < Glance)
        {
            LocalUser.Current.ChangePayScore(PayScores.CloseGiftIn2Sec, 0);
        }

        _bag = null;
        _showTime = null;
        EndEffects();
    }

    public void RefreshUI(CloudGiftBag? giftbag)
    {
        _bag = giftbag;
        EndEffects();
        Paid.Node.Active = giftbag is { IsByVideo: false };
        Video.Node.Active = giftbag is { IsByVideo: true };
        if (giftbag is { IsByVideo: true })
        {
            Video.Show(giftbag, Gifts.WatchCount);
            Video.ShowWait(Gifts.AdsCDTime);
            EnableVideoButtons(true);
        }
        else if (giftbag is not null)
        {
            _showTime = Timer.GetSysTimeSinceStartUp();
            Paid.Show(giftbag, PaymentManager.GetInstance().GetPaymentSubItem(giftbag.PayIndex)?.PriceStr, RemovesAds(giftbag));
            Paid.Reveal(_effects);
        }
    }

    public void OnConfirm()
    {
        if (_bag is { IsByVideo: false })
        {
            Gifts.BuyGiftBag(null);
        }
        else if (_bag is { } bag && Gifts.AdsCDTime == TimeSpan.Zero)
        {
            // The video covers the buttons while it plays, so they are left as they are for one that is skipped.
            Gifts.BuyGiftBag(() => ShowStep(bag));
        }
    }

    private static bool RemovesAds(CloudGiftBag offer) =>
        GameEnviroment.Instance.PurchaseRemoveAds is > 0.1f and var least && least <= offer.Price && GlobalVars.Ads is { HasBuyRemoveAds: false };

    /// <summary>A video is booked, and with the last one the goods.</summary>
    private void ShowStep(CloudGiftBag bag)
    {
        bool isEarned = GiftBagManager.IsBought(bag);
        if (_bag is null)
        {
            Finish();
            return;
        }

        EnableVideoButtons(false);
        Video.FlyStep(_effects, isEarned ? bag.VideosNeeded : Gifts.WatchCount, bag.VideosNeeded, () => Timer.AddDelayFunc(BarSeconds, Finish, this));

        void Finish()
        {
            EnableVideoButtons(true);
            if (isEarned)
            {
                GlobalVars.Sounds?.PlaySound("Purchase");
                DeliveryShow.Goods(bag.Rewards.Items, null, over: Windows.Front != this);
            }
        }
    }

    private void EnableVideoButtons(bool on)
    {
        Video.CancelBtn.Enabled = on;
        Video.WatchVideoBtn.Enabled = on && Gifts.IsGiftPackAdsReady();
    }

    private void EndEffects()
    {
        Timer.DropDelayFuncs(this);
        _effects.Clear();
        Paid.Stop();
    }
}
