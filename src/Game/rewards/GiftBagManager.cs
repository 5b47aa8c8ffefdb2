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

    public bool Active { get; set; }

    /// <summary>The offers that stand, each with its end by the steady clock.</summary>
    public Dictionary<PopPos, DateTime> Offers { get; } = [];

    /// <summary>After a login: asks the server for its offers.</summary>
    public void Init()
    {
    }

    public bool CheckCanPop(PopPos pos) => Offers.ContainsKey(pos);

    /// <summary>Zero for an offer without an end.</summary>
    public TimeSpan GetLeftActiveTime(PopPos pos) => SteadyClock.Until(Offers.GetValueOrDefault(pos));

    /// <summary>Chooses the offer, and has it shown if there is one.</summary>
    public void PopGift(PopPos popPos, Action uicallback, bool fromHud)
    {
        if (CheckCanPop(popPos))
        {
            uicallback();
        }
    }
}
