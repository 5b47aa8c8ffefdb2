using Game.App;
using Game.Social;
using Player.Tests;

namespace Tests.Shared;

public abstract partial class LoginTest : AccountTest
{
    /// <summary>By the title's button.</summary>
    protected void Connect(string player)
    {
        Life.Network.Player = player;
        GlobalVars.GiveFacebookGold = ConnectionGold.FromTitle;
        SocialLoginManager.Instance.Login();
        PlayUntil(() => SocialLoginManager.State is SocialLoginState.Success or SocialLoginState.Failed);
        PlayUntilAnswered();
    }
}
