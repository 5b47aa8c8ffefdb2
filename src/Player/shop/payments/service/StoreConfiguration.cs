namespace Game.Shop;

/// <summary>What the game tells the store before it starts.</summary>
public sealed class StoreConfiguration
{
    /// <summary>By product id: whether it is a subscription.</summary>
    public OrderedDictionary<string, bool> Products { get; } = [];

    /// <summary>For paying through another provider than the store itself.</summary>
    public (string AppKey, string HashKey, bool Production)? Provider { get; set; }
}
