using Game.Config;
using Game.Map;
using Game.Shop;

namespace Game.Tests.Map;

/// <summary>A player before a gate, with no map around them.</summary>
public sealed class GateTests : TestGame
{
    public GateTests()
    {
        DB.Open(Folder);
        _ = new GameUserItemManager();
    }

    [Fact]
    public void AKeyIsTakenBeforeCoinsAndWhoHasNeitherStaysOutside()
    {
        Ledger.Grant(RewardValue.Item(PurchasedItem.ItemPreGame_UnlockLevel), "Test");
        Ledger.Grant(RewardValue.Coins(Gate.Price), "Test");

        Assert.Equal((true, Gate.Price), (Gate.Pay(), LocalUser.Current.Coins));
        Assert.Equal((true, 0), (Gate.Pay(), LocalUser.Current.Coins));
        Assert.False(Gate.Pay());
    }

    [Fact]
    public void BehindAnOpenGateTheNextStageIsOpenAndAWalkWaits()
    {
        var gate = new Gate(CapsConfig.Blockers[0]);
        LocalUser.Current.FinishedStageCount = LocalUser.Current.StageAvailableCount = gate.Data.Stage;
        Assert.True(gate.IsInTheWay);

        Journey.PassGate();

        Assert.Equal((false, true, gate.Data.Stage + 1), (gate.IsInTheWay, Journey.IsWalkDue, DB.GetInt("StageAvailableCount")));
    }
}
