using Game.Social;

namespace Tools.Years;

/// <summary>A social network that knows the player at once, on each of their machines.</summary>
internal sealed class WillingNetwork : ISocialNetwork
{
    /// <summary>Who sits before the machine.</summary>
    public string Player { get; set; } = "Robin";

    public void Init(Action ready, Action covers) => ready();

    public void Ask(Action<SDKUser, string> granted, Action declined, Action failed) =>
        Timer.AddDelayFunc(0.1, () => granted(new SDKUser(Player, $"social-{Player}", ""), new string('7', 64)), this);

    public void GiveUp() => Timer.DropDelayFuncs(this);
}
