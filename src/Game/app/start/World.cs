using Game.Cloud;
using Game.Config;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>What stands around the game: stand-ins for the services of others, and the cloud inside the program.</summary>
internal sealed class World : IWorld
{
    public CloudOptions Cloud => Only<CloudOptions>.Instance ?? new CloudOptions();

    public byte[]? ReadOutside(string address) => SocialPortraits.Read(address);

    public IStoreService OpenStore() => new StoreStandIn(new StoreFile(DB.Folder), PriceOf, GameClock.Current, static () => SteadyClock.UtcNow);

    public ICounter OpenCounter() => new Counter();

    public ISocialNetwork OpenNetwork() => new SocialStandIn();

    public IAdsManager OpenVideos()
    {
        var videos = new VideoStandIn(GameClock.Current);
        Only<VideoStandIn>.Set(videos);
        return videos;
    }

    /// <summary>Like a real store, in the player's own way of writing, whatever the catalogue says.</summary>
    private static string? PriceOf(string productId) =>
        PaymentManager.GetInstance().Catalogue.GetPaymentItemProductID(productId) is { } product ? Dollars.Write(product.Price, BaseApplication.BaseSingleton.Scene.Services.Texts) : null;
}
