using Game.Cloud;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>What a player's side can't have of itself. Each start asks for it anew, at its step of loading.</summary>
public interface IWorld
{
    CloudOptions Cloud { get; }

    /// <summary>See <see cref="CloudTransport.ReadOutside"/>.</summary>
    byte[]? ReadOutside(string address);

    IStoreService OpenStore();

    /// <summary>Where the store's buyers wait.</summary>
    ICounter OpenCounter();

    ISocialNetwork OpenNetwork();

    IAdsManager OpenVideos();
}
