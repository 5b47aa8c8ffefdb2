using Game.Config;

namespace Game.OutOfReach;

/// <summary>The way out of the game to its page in the store.</summary>
public static class Market
{
    extension(GameEnviroment)
    {
        public static void OpenMarket() => SocialManager.Instance.OpenRateGame();
    }
}
