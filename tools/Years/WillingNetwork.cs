using Game.Social;

namespace Tools.Years;

/// <summary>A social network that knows the player at once, on each of their machines.</summary>
internal sealed class WillingNetwork : ISocialNetwork
{
    public void Init(Action ready, Action covers) => ready();

    public void Ask(Action<SDKUser, string> granted, Action refused) =>
        Timer.AddDelayFunc(0.1, () => granted(new SDKUser("Robin", "social-robin", ""), new string('7', 64)), this);

    public void GiveUp() => Timer.DropDelayFuncs(this);
}
