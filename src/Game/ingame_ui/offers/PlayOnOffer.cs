using Game.App;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>
/// The five ways to play on after one loss. Each loss has an offer of its own, which is taken once at most: a video
/// or a purchase that ends later finds it closed, and gives nothing to the next loss or to another try.
/// </summary>
public sealed class PlayOnOffer
{
    private const string Source = "GameEnd";
    private const string GiftCountKey = "UIGameEndWatchVideoCount";

    private readonly StageTry _stage;
    private readonly StepVideo _video;
    private readonly Action<int> _playOn;
    private int? _discount;
    private bool _isTaken;

    /// <param name="playOn">Gives the steps, once they are paid for.</param>
    public PlayOnOffer(StageTry stage, StepVideo video, Action<int> playOn)
    {
        (_stage, _video, _playOn) = (stage, video, playOn);
        Booster = PlayOnTerms.BoosterFor(stage.Game.FailReason);
        Price = PlayOnTerms.CalcItemPrice(CapsConfig.GetItemPrice(Booster), stage.Statistics.addStepCount);
        Shortfall = Shortfall.Of(stage.Game);
    }

    public PurchasedItem Booster { get; }

    public int Price { get; }

    public Shortfall Shortfall { get; }

    public OfferForm Form { get; private set; }

    public int Discount => _discount ?? 0;

    public int Owned => GameUserItemManager.Instance?.GetItemCount(Booster) ?? 0;

    public bool IsOpen => !_isTaken && _stage.End.CanPlayOn;

    /// <summary>No bomb has gone off.</summary>
    public bool IsForStepsAlone => Booster == PurchasedItem.ItemAfterGame_PlusStep;

    public bool IsVideoReady => IsForStepsAlone && _video.IsReady;

    /// <summary>Above 0 the pack is under test: only one group of players gets it, from that stage on.</summary>
    private static int PackTestStage => ServerFlag.Instance.GetIntFlag("TestGameEndGiftStage");

    private static bool IsPackOnSale => PlayOnPack.Find() is not null
        && (PackTestStage <= 0 || (GlobalVars.ABTest == 0 && LocalUser.Current.StageAvailableCount >= PackTestStage));

    /// <summary>Chooses the form by how the player stands now. A discount is drawn once, and one that is won stays.</summary>
    public void Choose()
    {
        if (!IsForStepsAlone || Form == OfferForm.DiscountWon)
        {
            return;
        }

        OfferForm before = Form;
        Form = new OfferChoice
        {
            Coins = LocalUser.Current.Coins,
            OwnsBooster = Owned > 0,
            HasPayment = LocalUser.Current.GameStatistics is { HasPayment: true },
            IsPackOnSale = IsPackOnSale,
            IsVideoReady = IsVideoReady,
            IsGiftAdAvailable = GlobalVars.Ads?.IsGiftAdAvailable(StepVideo.Placement) == true,
            HasPlayedOn = _stage.Statistics.addStepCount > 0,
            AreDiscountsOpen = LocalUser.Current.FinishedStageCount > CustomConfig.OpenFailWatchVideoStage
                || GameEnviroment.Instance.DisableRewardedVideoIntervalControll,
            TestAD = GameEnviroment.Instance.TestAD,
        }.Form;
        if (Form == OfferForm.Discount)
        {
            _discount ??= DrawDiscount();
        }

        if (Form != before)
        {
            OfferReports.Made(Form);
        }
    }

    /// <summary>With a booster if the player has one, else with coins.</summary>
    public void OnPlayWithGold()
    {
        if (Owned > 0 && Ledger.Spend(RewardValue.Item(Booster), Source))
        {
            Take(PlayOnTerms.PaidSteps);
            OfferCounters.CountBooster();
        }
        else if (PayCoins(Price))
        {
            Take(PlayOnTerms.PaidSteps);
            OfferCounters.CountCoins(Price);
            OfferReports.Bought(this);
        }
    }

    public void OnPlayWithVideo() => StepVideo.Offer(() =>
    {
        if (IsOpen)
        {
            _video.BeginPause();
            Take(StepVideo.Steps);
            OfferReports.Watched();
        }
    });

    /// <summary>Plays the video that wins the discount.</summary>
    public void OnPlayAdsDiscount() => GlobalVars.Ads?.ShowGiftAd(WinDiscount, StepVideo.Placement);

    public void OnPlayWithDiscount()
    {
        if (Discount == Price || PayCoins(Price - Discount))
        {
            Take(PlayOnTerms.PaidSteps);
            OfferCounters.CountDiscount();
            OfferReports.BoughtForLess(this);
        }
    }

    /// <summary>After a purchase that comes to nothing, the store's resume rule brings the offer back.</summary>
    public void OnPlayWithBuy1()
    {
        Windows.CloseFront();
        GiftPacks.BuyGiftBag(GiftPacks.Continue, () =>
        {
            if (IsOpen)
            {
                Take(PlayOnTerms.PaidSteps);
            }
            else
            {
                // They are paid for, so they are kept for another day.
                Ledger.Grant(RewardValue.Item(Booster), Source);
            }
        }, Source);
    }

    /// <summary>Who has too few is shown the store, over the offer.</summary>
    private static bool PayCoins(int price)
    {
        if (!Ledger.Spend(RewardValue.Coins(price), Source))
        {
            UIStore.OfferCoins(Source);
            return false;
        }

        GlobalVars.Sounds?.PlaySound("Purchase");
        return true;
    }

    private int DrawDiscount() => GameEnviroment.Instance switch
    {
        { OpenAdNetworkCloud: true } => Price,
        { TestAD: true } => 0,
        _ when PackTestStage <= 0 && Discounts.IsOnTheHouse(DB.GetInt(GiftCountKey)) => Price,
        _ => Discounts.CalcAdReduceCoins(Price, LocalUser.Current.GetPayLevel(), LocalUser.Current.Coins, GlobalVars.Seed),
    };

    private void WinDiscount()
    {
        if (IsOpen && Form == OfferForm.Discount)
        {
            Form = OfferForm.DiscountWon;
            DB.SetInt(GiftCountKey, DB.GetInt(GiftCountKey) + 1);
            OfferReports.Made(Form);
        }
    }

    private void Take(int steps)
    {
        _isTaken = true;
        _playOn(steps);
    }
}
