using Game.App;
using Game.Config;

namespace Game.Tests.App;

public sealed class GameRunTests : HeadlessGame
{
    [Fact]
    public void ANewPlayerComesStraightIntoAStageAndIsKnownAfterARestart()
    {
        Start();
        PlayUntil("UIStageStandIn");
        Assert.Equal(TAppFlow.GameMode_Normal, GlobalVars.CurAppFlow);
        Click("UIStageStandIn", "WonBtn");
        PlayUntil("UILogin");
        Assert.Equal(2, LocalUser.Current.StageAvailableCount);

        Start();
        PlayUntil("UILogin");

        Assert.Equal(2, LocalUser.Current.StageAvailableCount);
        Assert.Equal(1, LocalUser.Current.LoginCountToday);
        Click("UILogin", "PlayBtn");
        PlayUntil("UIStageStandIn");
        Assert.Equal(2, GlobalVars.CurStageNum);
        Assert.Empty(Faults);
    }
}
