using Game.App;
using Game.Booking;
using Game.Config;
using Game.Map;
using Game.Shop;

namespace Game.Rewards;

/// <summary>
/// The savings box that fills with coins for the stars of won stages. Four follow one another: a free one, then three
/// that are bought. A full one waits some days and is then emptied.
/// </summary>
public sealed class PiggyManager : FeatureManager<PiggyManager>
{
    /// <summary>The reason of what it pays.</summary>
    public const string Source = "Piggy";

    /// <summary>A full one keeps quiet for this many wins and one.</summary>
    private const int QuietWins = 3;

    private static readonly Saved<int> SavedType = new("KEY_PIGGY_TYPE", (int)PiggyType.Null);
    private static readonly Saved<int> SavedCoins = new("KEY_PIGGY_COIN", 0);
    private static readonly Saved<DateTime> SavedOpenTime = new("KEY_PIGGY_OPEN_TIME", DateTime.MinValue);
    private static readonly Saved<bool> SavedMinCoin = new("KEY_ALREADY_MIN_COIN", false);
    private static readonly Saved<int> SavedResets = new("KEY_PIGGY_RESET_TIMES", 0);
    private static readonly Saved<bool> SavedNotice = new("PiggyExpiryUntold", false);

    private bool _isPiggyOpen;

    /// <exception cref="InvalidDataException">The table lacks a tier.</exception>
    public PiggyManager()
    {
        PiggyConfig = CapsConfig.Instance.PiggyConfigMap;
        if (!Tiers.All(PiggyConfig.ContainsKey))
        {
            throw new InvalidDataException("The table PiggyConfig is damaged or missing");
        }

        PaymentManager.GetInstance().AddToDeliveries(Source, static order => Instance?.Deliver(order));
    }

    /// <summary>The free one opens for a video. Where there is none, it opens by itself.</summary>
    public static bool HasVideo => GlobalVars.Ads?.CanPlayVideo(VideoId) == true;

    public static IReadOnlyList<PiggyType> Tiers { get; } = [PiggyType.Free, PiggyType.Level1, PiggyType.Level2, PiggyType.Level3];

    public IReadOnlyDictionary<PiggyType, PiggyData> PiggyConfig { get; }

    public PiggyType CurrType
    {
        get => (PiggyType)Math.Clamp(SavedType.Value, (int)PiggyType.Null, (int)PiggyType.Finish);
        private set => SavedType.Value = (int)value;
    }

    public int CurrCoin { get => Math.Clamp(SavedCoins.Value, 0, GetMaxCoin()); private set => SavedCoins.Value = Math.Clamp(value, 0, GetMaxCoin()); }

    /// <summary>When the full one began to wait, by the steady clock; the minimum date until then.</summary>
    public DateTime OpenTime { get => SavedOpenTime.Value; private set => SavedOpenTime.Value = value; }

    /// <summary>The items for reaching the mark have been seen to fly into this one.</summary>
    public bool AlreadyMinCoin { get => SavedMinCoin.Value; private set => SavedMinCoin.Value = value; }

    /// <summary>How often this one has expired.</summary>
    public int PiggyResetTimes { get => SavedResets.Value; private set => SavedResets.Value = value; }

    /// <summary>There was one to fill at the last look, and it is shown.</summary>
    public bool IsPiggyOpen => _isPiggyOpen && IsShown;

    /// <summary>It was emptied, and the player has yet to be told, if need be after a restart.</summary>
    public bool IsClearCountDown { get => SavedNotice.Value; private set => SavedNotice.Value = value; }

    /// <summary>It has got coins since its board was last looked at.</summary>
    public bool IsCoinAdd { get; set; }

    /// <summary>Wins with a full one since it last showed itself after a stage.</summary>
    public int FinishLevelTimes { get; private set; }

    /// <summary>The last win has brought the next paid one.</summary>
    public bool ThisLevelCanOpen { get; private set; }

    /// <summary>What the last win has put in.</summary>
    public PiggyDeposit LastDeposit { get; private set; } = new();

    /// <summary>The reminder was queued at a login.</summary>
    public bool PushOnLogin { get; private set; }

    /// <summary>The reminder was queued as a paid one became full.</summary>
    public bool PushOnFull { get; private set; }

    public bool IsPaid => CurrType is >= PiggyType.Level1 and <= PiggyType.Level3;

    /// <summary>The store's pack that opens a paid one.</summary>
    public int Pack => GiftPacks.FirstPiggy + (CurrType - PiggyType.Level1);

    /// <summary>The current one; the first before there is any, and the last after all.</summary>
    public PiggyData Tier => PiggyConfig[(PiggyType)Math.Clamp((int)CurrType, (int)PiggyType.Free, (int)PiggyType.Level3)];

    private static string VideoId => AdPlacement.Of("piggy");

    /// <summary>A paid one that nobody could open stays away.</summary>
    private bool IsShown =>
        GameEnviroment.Instance.OpenPiggy && ServerFlag.Instance.GetIntFlag("OpenPiggy") == 1 && (!IsPaid || GiftPacks.IsOnSale(Pack));

    /// <param name="watched">Only if the video was seen to its end.</param>
    public static void PlayVideo(Action watched) => GlobalVars.Ads?.ShowVideo(watched, VideoId);

    public bool IsPiggyFull() => CurrCoin >= GetMaxCoin();

    public bool IsCanOpen() => CurrCoin >= GetMinOpenCoin();

    public int GetMaxCoin() => Tier.maxCoin;

    public int GetMinOpenCoin() => Tier.minOpenCoin;

    public float GetPiggyPrice() => Tier.price;

    public int GetStarsToCoin(int stars) => stars * Tier.stars;

    public string GetCoinText() => IsPiggyFull() ? Localization.Get("Piggy_CoinFull") : $"{CurrCoin}";

    /// <summary>Zero unless a full one waits.</summary>
    public TimeSpan GetCountDown() =>
        IsPiggyFull() ? SteadyClock.Until(SteadyClock.Later(OpenTime, Tier.timeLimit * (double)TimeSpan.MinutesPerDay)) : TimeSpan.Zero;

    public OrderedDictionary<PurchasedItem, int> GetRewardItem() => Tier.ItemsAt(CurrCoin);

    public OrderedDictionary<PurchasedItem, int> GetCanOpenRewardItem() => Tier.unFullReward;

    /// <summary>What opening it would give now: the coins, then the items.</summary>
    public GameRewards GetPiggyRewards() => new([RewardValue.Coins(CurrCoin), .. GetRewardItem().Select(item => RewardValue.Item(item.Key, item.Value))]);

    /// <summary>Whether the win of this stage brings the next paid one.</summary>
    public bool GetOpenState(int level) => IsShown && IsPaid && Tier.openLevel == level + 1 && OpenTime == DateTime.MinValue;

    /// <summary>Looks anew at which one is due, and whether its time is up.</summary>
    public void IsCanOpenPiggy()
    {
        _isPiggyOpen = false;
        if (!GameEnviroment.Instance.OpenPiggy)
        {
            return;
        }

        if (!HasReached(PiggyConfig[PiggyType.Free]))
        {
            CurrType = PiggyType.Null;
        }
        else if (CurrType == PiggyType.Null)
        {
            CurrType = PiggyType.Free;
            CurrCoin = 0;
        }

        _isPiggyOpen = CurrType != PiggyType.Finish && HasReached(Tier);
        if (!_isPiggyOpen)
        {
            CurrCoin = 0;
            IsClearCountDown = false;
        }

        WatchTheWait();
    }

    /// <summary>Puts in the stars of a win, judged by the progress before it.</summary>
    /// <returns>Whether there is something to show of it.</returns>
    public bool BookWin(StageOutcome won)
    {
        IsCanOpenPiggy();
        ThisLevelCanOpen = !IsPiggyOpen && won.IsFirstWin && GetOpenState(won.Stage);
        if (!IsPiggyOpen)
        {
            return ThisLevelCanOpen;
        }

        LastDeposit = new PiggyDeposit { Stars = won.Stars, CoinsBefore = CurrCoin, WasFull = IsPiggyFull() };
        if (LastDeposit.WasFull)
        {
            FinishLevelTimes = FinishLevelTimes > QuietWins ? 0 : FinishLevelTimes + 1;
            return FinishLevelTimes == 0;
        }

        AddCoinToPiggy(won.Stars);
        LastDeposit = LastDeposit with { Items = PassMarks() };
        return true;
    }

    public void AddCoinToPiggy(int stars)
    {
        CurrCoin += GetStarsToCoin(stars);
        IsCoinAdd = true;
        if (IsPiggyFull())
        {
            PiggyReports.Filled(CurrType);
        }
    }

    /// <summary>Orders the pack that opens a paid one.</summary>
    public void Buy() => GiftPacks.BuyGiftBag(Pack, source: Source);

    /// <param name="contents">What it held when the player asked, since it may expire under a video.</param>
    /// <returns>False when the free one is gone already.</returns>
    public bool OpenFreePiggy(GameRewards contents)
    {
        if (CurrType != PiggyType.Free || !Ledger.Grant(contents, Source))
        {
            return false;
        }

        OpenPiggy();
        return true;
    }

    /// <summary>Reminds a player who has logged in.</summary>
    public void PushPiggyMessage()
    {
        News.Tell(PiggyNews.WaitsToBeOpened);
        PushOnLogin = true;
    }

    /// <summary>The player has been told that it was emptied.</summary>
    public void NoteNoticeSeen() => IsClearCountDown = false;

    /// <summary>What follows is no longer the reminder's doing.</summary>
    public void ForgetPush() => PushOnFull = PushOnLogin = false;

    private static bool HasReached(PiggyData tier) => LocalUser.Current.FinishedStageCount >= tier.openLevel - 1;

    private void WatchTheWait()
    {
        if (!IsPiggyFull())
        {
            OpenTime = DateTime.MinValue;
        }
        else if (OpenTime == DateTime.MinValue)
        {
            OpenTime = SteadyClock.UtcNow;
        }
        else if (GetCountDown() == TimeSpan.Zero)
        {
            ClearPiggy();
        }
    }

    /// <returns>The items that the new coins have added.</returns>
    private RewardValue[] PassMarks()
    {
        OrderedDictionary<PurchasedItem, int> had = [];
        if (IsCanOpen() && !AlreadyMinCoin)
        {
            AlreadyMinCoin = true;
        }
        else if (IsPiggyFull())
        {
            had = GetCanOpenRewardItem();
            if (IsPaid)
            {
                PushOnFull = true;
                Journey.Announce(MapNews.FullPiggy);
                News.Tell(PiggyNews.WaitsToBeOpened);
            }
        }
        else
        {
            return [];
        }

        return [.. GetRewardItem().Select(item => RewardValue.Item(item.Key, item.Value - had.GetValueOrDefault(item.Key))).Where(item => item.Value > 0)];
    }

    /// <summary>The order has paid what it was placed for. One that comes after its piggy bank is gone opens no other.</summary>
    private void Deliver(Order order)
    {
        if (IsPaid && order.Pack == Pack)
        {
            OpenPiggy();
        }
    }

    private void OpenPiggy()
    {
        PiggyReports.Opened(this);
        Empty();
        CurrType++;
        PiggyResetTimes = 0;
        IsClearCountDown = false;
        ForgetPush();
        IsCanOpenPiggy();
        News.Tell(PiggyNews.Opened);
    }

    /// <summary>It has expired. The notice only tells of it, so what is saved from now on stays.</summary>
    private void ClearPiggy()
    {
        Empty();
        PiggyResetTimes++;
        IsClearCountDown = true;
    }

    private void Empty()
    {
        CurrCoin = 0;
        OpenTime = DateTime.MinValue;
        AlreadyMinCoin = false;
        FinishLevelTimes = 0;
    }
}
