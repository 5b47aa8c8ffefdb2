/*
 * Puts made-up reward rows in place of the first hard stage, books stage 15, opens the devil
 * rewards window and presses on to the video. The row must be in the config before the stage is
 * booked.
 */
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Rewards;

namespace Game.Tests.Gifts;

public sealed class HardStageTests : GiftGame
{
    [Theory]
    [InlineData("gold:5", 1)]
    [InlineData("gold:5,petpoint:4,item:5-1", 2)]
    public void ARowWithoutAShownItemGoesOnToTheVideo(string row, int slots)
    {
        StartBefore(15);
        CapsConfig.HardStages[0] = new HardStage(15, CapsConfig.TranslateStrToRewards(row));
        Book(15);

        // Another machine of the player has come further, and the login tells it just now.
        LocalUser.Current.FinishedStageCount = 45;
        UIDevilRewards window = Windows.Open<UIDevilRewards>();
        Click("UIDevilRewards", "NextLevelBtn");
        Play(1.6);

        // Three rewards fill only two slots: the second row pays 5 gold, 4 pet points and one
        // item, yet Reward1 is the last slot checked.
        Assert.Equal((true, slots == 2), (window.GetChild("DoubleBtn").Active, window.GetChild("Reward1").Active));
        Assert.Equal(slots == 2 ? (5, 4, 1) : (5, 0, 0), Holdings);
    }

    /// <summary>Else it would lie over what the video offers.</summary>
    [Fact]
    public void TheBagAlsoGoesWhenItHasCaughtAllForWhoPressesOnAtOnce()
    {
        StartBefore(15);
        CapsConfig.HardStages[0] = new HardStage(15, CapsConfig.TranslateStrToRewards("item:5-1"));
        Book(15);
        UIDevilRewards window = Windows.Open<UIDevilRewards>();
        Click("UIDevilRewards", "NextLevelBtn");
        Play(0.1);
        // At 0.1 s the bag is still in the way despite this refresh; by 1.5 s it must be gone.
        window.RefreshVideoBtn();
        Assert.True(HudManager.Instance.IsInTheWay);
        Play(1.4);
        Assert.False(HudManager.Instance.IsInTheWay);
    }
}
