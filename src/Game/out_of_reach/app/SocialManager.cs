using Game.App;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>The publisher's way to the game's page in the store.</summary>
public sealed class SocialManager : SingletonMono<SocialManager>
{
    /// <summary>An edition without such a page logs an error.</summary>
    public void OpenRateGame() => WebPage.Open(GameEnviroment.Instance.RateUrl);
}
