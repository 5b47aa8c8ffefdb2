using Game.App;
using Game.Board;
using Game.Config;
using Game.Shop;

namespace Game.Offers;

/// <summary>
/// The five ways to play on after one loss. Each loss has an offer of its own, which is taken once at most: a video
/// or a purchase that ends later finds it closed, and gives nothing to the next loss or to another try.
/// </summary>
/// <param name="playedOn">How often this try has had the paid steps already.</param>
/// <param name="canPlayOn">Whether the loss still waits for the player's answer.</param>
/// <param name="playOn">Gives the steps, once they are paid for.</param>
public sealed class PlayOnOffer(TGameFailReason reason, int playedOn, StepVideo video, Func<bool> canPlayOn, Action<int> playOn)
{
    public const string Source = "GameEnd";

    private static readonly Saved<int> VideosWatched = new("UIGameEndWatchVideoCount", 0);

    private int? _discount;
    private bool _isTaken;

    public PurchasedItem Booster { get; } = PlayOnTerms.BoosterFor(reason);

    public int Price => PlayOnTerms.CalcItemPrice(CapsConfig.GetItemPrice(Booster), playedOn);

    public Shortfall Shortfall { get; init; } = new([]);

    public OfferForm Form { get; private set; }

    public int Discount => _discount ?? 0;

    public int Owned => GameUserItemManager.Instance.GetItemCount(Booster);

    /// <summary>The loss can still be turned, by one of the ways.</summary>
    public bool IsOpen => !_isTaken && canPlayOn();

    /// <summary>No bomb has gone off.</summary>
    public bool IsForStepsAlone => Booster == PurchasedItem.ItemAfterGame_PlusStep;

    public bool IsVideoReady => IsForStepsAlone && video.IsReady;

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
            HasPlayedOn = playedOn > 0,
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
    /// <returns>False when these are too few, or the offer is closed.</returns>
    public bool OnPlayWithGold()
    {
        if (!IsOpen)
        {
            return false;
        }

        if (Owned > 0 && Ledger.Spend(RewardValue.Item(Booster), Source))
        {
            Take(PlayOnTerms.PaidSteps);
            OfferCounters.CountBooster();
            return true;
        }

        if (!Ledger.Spend(RewardValue.Coins(Price), Source))
        {
            return false;
        }

        Take(PlayOnTerms.PaidSteps);
        OfferCounters.CountCoins(Price);
        OfferReports.Bought(this);
        return true;
    }

    /// <summary>Plays the video that pays in steps.</summary>
    public void OnPlayWithVideo() => StepVideo.Play(() =>
    {
        if (IsOpen)
        {
            video.BeginPause();
            Take(StepVideo.Steps);
            OfferReports.Watched();
        }
    });

    /// <summary>Plays the video that wins the discount.</summary>
    public void OnPlayAdsDiscount() => GlobalVars.Ads?.ShowGiftAd(WinDiscount, StepVideo.Placement);

    /// <returns>False when the coins are too few for what is left of the price, or no discount has been won.</returns>
    public bool OnPlayWithDiscount()
    {
        if (!IsOpen || Form != OfferForm.DiscountWon || (Discount < Price && !Ledger.Spend(RewardValue.Coins(Price - Discount), Source)))
        {
            return false;
        }

        Take(PlayOnTerms.PaidSteps);
        OfferCounters.CountDiscount();
        OfferReports.BoughtForLess(this);
        return true;
    }

    /// <summary>After a purchase that comes to nothing, the store's resume rule brings the offer back.</summary>
    public void OnPlayWithBuy1() => GiftPacks.BuyGiftBag(GiftPacks.Continue, TakePaid, Source);

    private int DrawDiscount() => GameEnviroment.Instance switch
    {
        { OpenAdNetworkCloud: true } => Price,
        { TestAD: true } => 0,
        _ when PackTestStage <= 0 && Discounts.IsOnTheHouse(VideosWatched.Value) => Price,
        _ => Discounts.CalcAdReduceCoins(Price, LocalUser.Current.GetPayLevel(), LocalUser.Current.Coins, GlobalVars.Seed),
    };

    private void WinDiscount()
    {
        if (IsOpen && Form == OfferForm.Discount)
        {
            Form = OfferForm.DiscountWon;
            VideosWatched.Value++;
            OfferReports.Made(Form);
        }
    }

    /// <summary>The pack has come. Steps that find no game any more are kept for another day.</summary>
    private void TakePaid()
    {
        if (IsOpen)
        {
            Take(PlayOnTerms.PaidSteps);
        }
        else
        {
            Ledger.Grant(RewardValue.Item(Booster), Source);
        }
    }

    private void Take(int steps)
    {
        _isTaken = true;
        playOn(steps);
        if (steps == PlayOnTerms.PaidSteps)
        {
            OfferCounters.CountPaidSteps();
        }
    }
}
