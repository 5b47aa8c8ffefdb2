/*
 * Presses one spot in quick succession while windows change under it, and checks that the surplus
 * presses don't set off what appears there next.
 */
using System.Numerics;
using Game.App;
using Game.Shop;

namespace Game.Tests.Play;

/// <summary>Presses at one spot, faster than the screen changes under them.</summary>
public sealed class HurriedTouchTests : HeadlessGame
{
    private const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;

    [Fact]
    public void ABoosterBoughtOverTheBoardIsStillInHandAndThenHitsAtOnce()
    {
        StartInStage("Level30", number: 30);
        Ledger.Grant(RewardValue.Coins(100), "Test");
        GameUserItemManager.Instance.RefreshItem(Hammer, 0);
        UIGetItem.PopUp(Hammer);
        PlayUntil("UIGetItem");
        Vector2 spot = PressFast("UIGetItem", "Buy1Btn");
        Play(3);

        // The hammer is bought but still unused: no surplus press has hit the board.
        Assert.Equal((1, Hammer), (Owned(Hammer), GlobalVars.UsingItem));
        // The same spot pressed once more uses the hammer, which proves that the earlier presses
        // could have hit a piece there.
        Press(spot);
        Play(3);
        Assert.Equal((0, PurchasedItem.None), (Owned(Hammer), GlobalVars.UsingItem));
    }

    [Theory]
    [InlineData(true, "RetryBtn")]
    [InlineData(false, "RetryBtn1")]
    public void AResultLeadsToTheWindowBeforeTheStageAndNoFurther(bool wins, string button)
    {
        StartInStage(wins ? "trials/one-move" : "trials/fenced", number: 30);
        PlayMove();
        // A loss is brought about by quitting after a move, and its result has a retry button of
        // its own.
        if (!wins)
        {
            PressEscape();
            Click("UIQuitGame", "QuitBtn");
        }

        PlayUntil("UIRetry");
        PressFast("UIRetry", button);
        Play(2);

        // A surplus press taken by UIStageInfo would already have led on into the stage.
        Assert.Equal("UIStageInfo", PopUp);
    }
}
