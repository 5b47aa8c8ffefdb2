using Game.Config;
using Game.Rewards;

namespace Player.Tests.Pets;

/// <summary>A player with pets, and short ways to them.</summary>
public abstract class PetsTest : PlayerTest
{
    protected static PetManager Pets => PetManager.Instance!;

    protected static (int Coins, int Points) Purse => (Coins, User.PetPoint);

    protected void StartWith(string pets, int coins = 0, int points = 0, int finished = 1, Action? more = null)
    {
        DB.SetString("Pets", pets);
        more?.Invoke();
        Start(("Coins", coins), ("PetPoint", points), ("FinishedStageCount", finished), ("StageAvailableCount", finished + 1));
    }
}
