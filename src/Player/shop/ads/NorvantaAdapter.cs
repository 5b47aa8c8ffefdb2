using Foundation;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>
/// The adapter of the running game. It calls everything ready, since only the service behind
/// <see cref="NorvantaADS"/> knows, and only at the moment of showing.
/// </summary>
public class NorvantaAdapter(NorvantaADS layer, Clock clock) : AdsAdapter(clock)
{
    protected NorvantaADS Layer => layer;

    protected override int InsertSpace => 5;

    /// <summary>The game's advertisements come from that service from now on.</summary>
    public static void Open(IAdsManager service)
    {
        var layer = new NorvantaADS(service);
        var adapter = new NorvantaAdapter(layer, GameClock.Current);
        Only<NorvantaADS>.Set(layer);
        GlobalVars.Ads = adapter;
        Log.Info($"------------{nameof(NorvantaAdapter)}------------");
        adapter.Init();
        adapter.HasBuyRemoveAds = LocalUser.Current.RemoveADS == 1;
        GDPRManager.CheckUserIsEuropn(GameEnviroment.Instance.Platform);
    }

    public override bool DoIsGiftAdAvailable(string id) => true;

    public override bool GetNativeAdLoaded() => true;

    public override bool IsDownloadAndWatch(string id) => true;

    public override void ShowVideo(Action callBack, string id)
    {
        Log.Info($"ShowVideo videoid:{id}");
        base.ShowVideo(callBack, id);
        layer.ShowVideoAd(id, callBack);
    }

    public override void ShowGiftAd(Action callBack, string id)
    {
        Log.Info($"ShowGiftAd videoId:{id}");
        base.ShowGiftAd(callBack, id);
        layer.ShowVideoAd(id, callBack);
    }

    public override bool ShowInsertAD(string id)
    {
        layer.ShowInterstitialAd(id, null);
        return true;
    }

    public override void HideBanner()
    {
        if (!GameEnviroment.Instance.HoldingBannerInGame)
        {
            layer.HideBannerAd();
        }
    }
}
