using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The server's gift offers: at each position one that suits the player stands for a while, and then makes room.</summary>
public sealed partial class GiftBagManager : FeatureManager<GiftBagManager>
{
    private const int FirstStageWithAdInstead = 41;

    private static readonly Saved<long> ListVersion = new("GiftBagVersion", 0);

    /// <summary>Ticks of the first login.</summary>
    internal static readonly Saved<long> Registered = new("RegDay", 0);

    /// <summary>By position; that of <see cref="PopPos.None"/> stays empty.</summary>
    private readonly OfferSlot[] _slots = [.. Enum.GetValues<PopPos>().SkipLast(1).Select(position => new OfferSlot(position))];

    /// <summary>Its own, so that an offer shifts nobody else's chance.</summary>
    private readonly MyRandom _seed = new((int)(GlobalVars.TimeUtcNow.Ticks / TimeSpan.TicksPerSecond));

    private DateTime _regTime;
    private PopPos _currentPopPos;

    public GiftBagManager() => PaymentManager.GetInstance().AddToDeliveries(nameof(GiftBagManager), CountDelivery);

    /// <summary>The moments at which an offer can be made.</summary>
    public enum PopPos
    {
        None,
        Login,
        GameToMap,
        GameFail,
        CloseUI,
        Max,
    }

    public bool Active => GameEnviroment.Instance.OpenGift && ServerFlag.Instance.GetIntFlag("OpenGift", 0) == 1;

    /// <summary>In the server's order; empty until it has answered.</summary>
    public List<CloudGiftBag> GiftBags { get; set; } = [];

    /// <summary>Of the position that was asked for last.</summary>
    public CloudGiftBag? CurrentGift => Current.Offer;

    private OfferSlot Current => SlotOf(_currentPopPos);

    /// <summary>The list and what stands outlive a change of the account; its login asks anew.</summary>
    public override void Reload()
    {
    }

    /// <summary>After a login: asks the server for its offers.</summary>
    /// <param name="listed">Runs when they have come.</param>
    public void Init(Action? listed = null)
    {
        if (!Registered.Exists)
        {
            Registered.Value = SteadyClock.UtcNow.Ticks;
        }

        _regTime = OfferSlot.TimeOf(Registered.Value);
        new CloudBucket("NewGiftBags").Query(null, (found, state) =>
        {
            if (state.ResponseSuccess && TakeList(found.FirstOrDefault()))
            {
                News.Tell(GiftOfferNews.Listed);
                listed?.Invoke();
                return;
            }

            GiftBags = [];
            Log.Info("下载礼包配置失败");
            Analytics.DesignEvent("NewGiftBag:DownLoadFaile");
        });
    }

    /// <summary>Takes the offers of the configuration in place of the server's.</summary>
    public void LocalInit()
    {
        if (GameEnviroment.Instance.OpenGift && OfferList.Parse(OfferList.Local, TellOfLeftOut) is { } offers)
        {
            GiftBags = offers;
            Array.ForEach(_slots, slot => slot.Restore(offers));
            StartCacheImg();
        }
    }

    /// <summary>Once a tick.</summary>
    public void Update()
    {
        if (CurrentGift is not { } offer || Current.ActiveLeft > TimeSpan.Zero || !Active)
        {
            return;
        }

        if (offer.popCount == offer.PopMaxcount && !IsBought(offer))
        {
            Analytics.DesignEvent(EventOf("PopLimitNotBuy", offer));
            Current.Retire();
        }
        else
        {
            Current.EndIfOver();
        }
    }

    /// <summary>Keeps the position's offer or chooses another.</summary>
    /// <param name="uicallback">Runs if there is one to show.</param>
    /// <param name="fromHud">The player has asked, so it doesn't count against the offer's showings.</param>
    public void PopGift(PopPos popPos, Action? uicallback, bool fromHud)
    {
        if (GiftBags.Count == 0 || !CloudStore.IsLoggedIn)
        {
            return;
        }

        OfferSlot slot = SlotOf(popPos);
        if (slot.CoolDownLeft > TimeSpan.Zero ? ShowsAgain(slot.Offer!, fromHud) : Choose(popPos))
        {
            _currentPopPos = popPos;
            AdEvents.Send(EventOf("ShowGift_Pop", slot.Offer!));
            uicallback?.Invoke();
        }
    }

    public CloudGiftBag? GetCurrent(PopPos pos) => SlotOf(pos).Offer;

    public bool CheckCanPop(PopPos pos) => GetCurrent(pos) is { } offer && !IsBought(offer);

    /// <summary>Zero once it is over, like the next.</summary>
    public TimeSpan GetLeftActiveTime(PopPos pos) => SlotOf(pos).ActiveLeft;

    public TimeSpan GetLeftCDTime(PopPos pos) => SlotOf(pos).CoolDownLeft;

    /// <param name="expectDate">Its special date isn't asked for.</param>
    public bool MatchCondition(CloudGiftBag giftBag, bool expectDate) => Customer.Now(_regTime).Matches(giftBag, expectDate);

    /// <summary>What a store could list: the offer that stands, and those that are meant for it.</summary>
    public List<CloudGiftBag> GetStoreGifts()
    {
        CloudGiftBag[] standing = GetLeftActiveTime(PopPos.Login) > TimeSpan.Zero ? [GetCurrent(PopPos.Login)!] : [];
        return [.. standing.Concat(GiftBags.Where(offer => offer.StoreGift)).Where(offer => !IsBought(offer))];
    }

    /// <summary>Ends the offers of all positions.</summary>
    public void RemovePopGift() => Array.ForEach(_slots, slot => slot.End());

    /// <summary>Notes which pictures will be needed, and when. The windows do without them, so none is fetched.</summary>
    public void StartCacheImg()
    {
        foreach (CloudGiftBag offer in GiftBags.Where(offer => offer.ImgUrl.Length > 0 && offer.SpecialDate > GlobalVars.TimeNow))
        {
            Log.Info("An offer has a picture", ("offer", offer.Id), ("days", (offer.SpecialDate - GlobalVars.TimeNow).Days));
        }
    }

    private static void TellOfLeftOut(string why) => Log.Warning("An offer is left out", ("reason", why));

    private static bool ShowsAgain(CloudGiftBag offer, bool fromHud)
    {
        if (!fromHud && offer.uiPopCount >= offer.UIPopCount)
        {
            return false;
        }

        offer.uiPopCount += fromHud ? 0 : 1;
        return !IsBought(offer);
    }

    private static void AdvertiseInstead()
    {
        if (LocalUser.Current.GetPayLevel() == PayLevel.Miser && LocalUser.Current.StageAvailableCount >= FirstStageWithAdInstead
            && GlobalVars.Ads is { HasBuyRemoveAds: false } ads && ads.ShowInsertAD(true, AdPlacement.Of("discount")))
        {
            AdEvents.Send("Ads:GiftBag Replace");
        }
    }

    private OfferSlot SlotOf(PopPos position) => _slots[(int)position];

    private string EventOf(string deed, CloudGiftBag offer) => $"{EventStart}{_currentPopPos}:{deed}_{offer.GaKey}_{offer.Id}";

    /// <returns>False for a list that can't be read.</returns>
    private bool TakeList(CloudObject? list)
    {
        if (OfferList.Parse(list is null ? "[]" : list.Get<string>("Content") ?? "", TellOfLeftOut) is not { } offers)
        {
            return false;
        }

        GiftBags = offers;
        StartCacheImg();
        _ = long.TryParse(list?.Get<string>("Version"), out long version);
        if (GlobalVars.VersionUp || version > ListVersion.Value)
        {
            RemovePopGift();
            if (version > 0)
            {
                ListVersion.Value = version;
            }
        }

        foreach (OfferSlot slot in _slots)
        {
            slot.Restore(offers);
            slot.EndIfOver();
        }

        Update();
        return true;
    }

    private bool Choose(PopPos position)
    {
        List<CloudGiftBag> candidates = GiftBags.FindAll(offer =>
            offer is { Active: true, StoreGift: false } && offer.PopPosition == position && !OfferSlot.IsRetired(offer).Value && !IsBought(offer)
            && CanBeHad(offer) && MatchCondition(offer, expectDate: false));
        if (candidates.Count > 0)
        {
            SlotOf(position).Begin(_seed.Pick(candidates));
            return true;
        }

        SlotOf(position).End();
        _currentPopPos = PopPos.None;
        AdEvents.Send($"{EventStart}{position}:UnSetPops");
        AdvertiseInstead();
        return false;
    }
}
