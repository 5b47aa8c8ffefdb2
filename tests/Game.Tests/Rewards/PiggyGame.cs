using Game.Config;
using Game.Rewards;
using Game.Tests.Result;

namespace Game.Tests.Rewards;

/// <summary>A game whose piggy bank can be set to any state.</summary>
public abstract class PiggyGame : BookedGame
{
    protected static PiggyManager Piggy => PiggyManager.Instance!;

    internal static void Save(PiggyType tier, int coins)
    {
        DB.SetInt("KEY_PIGGY_TYPE", (int)tier);
        DB.SetInt("KEY_PIGGY_COIN", coins);
        DB.DeleteKey("KEY_PIGGY_OPEN_TIME");
        Piggy.Reload();
    }

    protected void StartWith(PiggyType tier, int coins, int newest = 110)
    {
        PutCloudFile("ServerExtend.txt", "OpenPiggy,1");
        PutCloudFile("Notices.json", "[]");
        StartBefore(newest);
        Save(tier, coins);
        Piggy.IsCanOpenPiggy();
    }

    protected void KillAndStart()
    {
        Play(0.1);
        Kill();
        Start();
        PlayUntil("UILogin");
        Play(1);
        Piggy.IsCanOpenPiggy();
    }
}
