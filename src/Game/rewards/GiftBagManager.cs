using Game.App;

namespace Game.Rewards;

/// <summary>Gift offers are closed.</summary>
public sealed class GiftBagManager : BaseManager<GiftBagManager>
{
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
}
