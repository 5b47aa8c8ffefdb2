using Engine.Scenes;
using Game.Config;

namespace Game.Rewards;

/// <summary>A gift offer in the gallery, without a server.</summary>
public sealed class GiftOfferSample : Component
{
    private const string Goods = "gold:1200,item:29-1-24,item:5-6,item:14-2-48,petpoint:80,item:12-4";

    public override TickPhase Phase => TickPhase.Behaviour;

    public int Rewards { get; set; } = 1;

    /// <summary>Of three. Below 0 it is an offer for money.</summary>
    public int Watched { get; set; } = -1;

    protected override void OnStart()
    {
        var offer = new CloudGiftBag { GiftName = "GiftWeekend", Price = 4.99f, OriginalPrice = 14.99f, Sale = Watched < 0 ? 0.67f : 3 };
        offer.Rewards.Items.AddRange(CapsConfig.TranslateStrToRewards(Goods).Items.Take(Rewards));
        Node paid = Node.Find("Normal")!;
        Node video = Node.Find("Ads")!;
        paid.Active = Watched < 0;
        video.Active = Watched >= 0;
        new PaidOfferBoard(paid).Show(offer, null, removesAds: Rewards > 1);
        var videos = new VideoOfferBoard(video);
        videos.Show(offer, Watched);
        videos.ShowWait(TimeSpan.FromMinutes(Watched > 0 ? 9.5 : 0));
    }
}
