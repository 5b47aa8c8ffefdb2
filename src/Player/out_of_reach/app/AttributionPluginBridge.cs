using Game.Config;

namespace Game.OutOfReach;

/// <summary>The second attribution service, which is a plug-in of Android.</summary>
public sealed class AttributionPluginBridge
{
    private bool _hasPlugin;

    private AttributionPluginBridge()
    {
    }

    public static AttributionPluginBridge Instance => Only<AttributionPluginBridge>.GetOrCreate(static () => new());

    /// <summary>Counts only as the first of all calls.</summary>
    public void init(string appid, string token, string url, string version)
    {
        if (!_hasPlugin)
        {
            // The token is the service's secret, and the stand-in writes to the log.
            Call("initSdk", appid, token.Length > 0 ? "(token)" : "", url, version);
        }
    }

    public void googlePayWithProductPrice(string price, string currency, string productid, string productType) =>
        Call("googlePayWithProductPrice", price, currency, productid, productType);

    private void Call(string method, params string[] arguments)
    {
        _hasPlugin = true;
        AndroidStandIn.Call(method, arguments);
    }
}
