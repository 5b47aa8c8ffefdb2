/*
 * Seeds a save with pets, coins, pet points and finished stages, then starts the game on it and
 * plays until the login window, for the test classes that derive from it.
 */
using Game.Config;
using Game.Rewards;

namespace Game.Tests.Pets;

/// <summary>A player with pets, and short ways to them.</summary>
public abstract class PetsTest : HeadlessGame
{
    protected static PetManager Pets => PetManager.Instance!;

    protected static (int Coins, int Points) Purse => (LocalUser.Current.Coins, LocalUser.Current.PetPoint);

    protected void StartWith(string pets, int coins = 0, int points = 0, int finished = 1, Action? more = null)
    {
        DB.Open(SaveFolder);
        DB.SetString("Pets", pets);
        DB.SetInt("Coins", coins);
        DB.SetInt("PetPoint", points);
        DB.SetInt("FinishedStageCount", finished);
        DB.SetInt("StageAvailableCount", finished + 1);
        // Runs before Load, so that what it writes is already in the save when the game starts.
        more?.Invoke();
        Load();
    }

    protected void Load()
    {
        Start();
        PlayUntil("UILogin");
    }
}
