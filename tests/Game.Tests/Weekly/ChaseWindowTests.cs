using Game.App;
using Game.Events;
using Game.Tests.Result;

namespace Game.Tests.Weekly;

public sealed class ChaseWindowTests : BookedGame
{
    [Fact]
    public void AChestThatWaitsIsOpenedFromWhatTellsOfIt()
    {
        StartBefore(41);
        TestWeek.SetChase(ChasingState.GetKey, start: 41);
        Windows.Open<UIChasingInfo>();
        PlayUntil(nameof(UIChasingInfo));
        Click(nameof(UIChasingInfo), "ButtonChasing");
        PlayUntil(nameof(UIChasingReward));
    }
}
