/*
 * Checks that a start with FastEnter set can still book goods and carry a stage through to its
 * payment. StartQuickly has to run before the checks, as it replaces the session that the base
 * class opened.
 */
using Game.App;
using Game.Config;
using Game.Rewards;
using Game.Shop;

namespace Game.Tests.Belongings;

public sealed class QuickStartTests : BelongingsTest
{
    [Fact]
    public void AQuickStartKeepsTheCoinsAndCanBookEverything()
    {
        Give("gold:70");
        StartQuickly();
        // PetManager is missing after a quick start, yet the pet points below must still reach the
        // save.
        Assert.Null(PetManager.Instance);

        Give("gold:5,petpoint:2,item:1-1-60");

        Assert.Equal((75, 2), (DB.GetInt("Coins"), DB.GetInt("PetPoint")));
        Assert.True(ItemTimeLimitManager.Instance.IsItemLimitActive(ColourBomb));
    }

    [Fact]
    public void AStageIsPlayedAndPaidWithoutWhatAQuickStartLeavesOut()
    {
        StartQuickly();
        EnterStage();
        WinStage();

        Assert.Equal(3, LocalUser.Current.StageAvailableCount);
        Assert.Empty(Errors);
    }

    private void StartQuickly()
    {
        Leave();
        Start();
        // The flag is set through reflection between Start and the end of loading, while it can
        // still affect how this start proceeds.
        typeof(GameEnviroment).GetProperty(nameof(GameEnviroment.FastEnter))!.SetValue(GameEnviroment.Instance, true);
        PlayUntil(() => Match3Application.Singleton.LoadingFinished);
    }
}
