using Game.Config;
using Game.Shop;
using Game.Tests.Result;

namespace Game.Tests.Gifts;

/// <summary>A player who owns nothing yet, and whose belongings are counted.</summary>
public abstract class GiftGame : BookedGame
{
    protected static (int Coins, int PetPoints, int Hammers) Holdings =>
        (LocalUser.Current.Coins, LocalUser.Current.PetPoint, Owned(PurchasedItem.ItemInGame_Hammer));

    protected void KillAndStart()
    {
        Play(0.02);
        Kill();
        Start();
        PlayUntil("UILogin");
        MakeHudAndMap();
    }
}
