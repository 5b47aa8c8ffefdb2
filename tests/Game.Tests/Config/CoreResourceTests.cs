/*
 * Checks the running "_Change" entries that DB keeps beside each named field until
 * ClearCoreResourceChange removes them and leaves the values themselves.
 */
using Game.Config;

namespace Game.Tests.Config;

public sealed class CoreResourceTests : TestGame
{
    [Fact]
    public void ChangesOfNamedEntriesAddUpUntilTheCloudHasThem()
    {
        DB.SetInt("Coins", 10);
        DB.SetIntArray("Stars", [1, 2, 3]);
        DB.InitCoreResourcesSyncField("Coins", "Stars", "Ticks", "Score");

        DB.SetInt("Coins", 25);
        DB.SetInt("Coins", 5);
        DB.SetLong("Ticks", 1L << 40);
        DB.SetFloat("Score", 1.5f);
        DB.SetIntArray("Stars", [3, 2, 3, 1]);
        DB.SetIntArray("Stars", [3, 2]);
        DB.SetInt("Other", 1);

        Assert.Equal((-5, 1L << 40, 1.5f), (DB.GetInt("Coins_Change"), DB.GetLong("Ticks_Change"), DB.GetFloat("Score_Change")));
        // Changes add up by position, a missing element counting as 0: [2, 0, 0, 1] and then [0,
        // 0, -3, -1] give [2, 0, -3, 0].
        Assert.Equal([2, 0, -3, 0], DB.GetIntArray("Stars_Change"));
        Assert.False(DB.HasKey("Other_Change"));

        DB.ClearCoreResourceChange();

        Assert.Equal((5, false, false), (DB.GetInt("Coins"), DB.HasKey("Coins_Change"), DB.HasKey("Stars_Change")));
    }
}
