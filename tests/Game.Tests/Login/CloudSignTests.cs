using System.Numerics;
using Engine.Scenes;
using Game.App;
using Game.Cloud;
using Game.Modes;
using Game.Tests.Hud;

namespace Game.Tests.Login;

public sealed class CloudSignTests : HudGame
{
    private static UICloudConnect Sign => Windows.Get<UICloudConnect>();

    private static bool IsInSight => Sign.GetChildPos("Connecting").Y < 0;

    [Fact]
    public void TheSignSaysHowTheLoginEndedWithoutMoving()
    {
        StartOnMap();
        UICloudConnect.ShowWifiState();
        Play(1);
        foreach ((KiiLoginState state, string look) in ((KiiLoginState, string)[])[
            (KiiLoginState.LoginFailed, "ConnectFailedBtn"), (KiiLoginState.Logining, "Connecting"), (KiiLoginState.LoginSuccess, "Connected")])
        {
            Vector3 place = Look().WorldPosition;
            Login.ChangeLoginState(state);
            Assert.Equal((look, place), (Look().Name, Look().WorldPosition));
            Loop.Tick();
            Assert.Equal(place, Look().WorldPosition);
        }

        static Node Look() => Sign.GetChild("Signs").Children.Single(static look => look.Active);
    }

    [Fact]
    public void TheSignLiesOnNoTitle()
    {
        StartOnMap();
        UICloudConnect.ShowWifiState();
        PlayUntil(() => IsInSight);

        Windows.Open<UIChallengeReward>();
        Play(0.5);
        Assert.False(IsInSight);
        Windows.CloseFront();
        PlayUntil(() => IsInSight);

        Press("ChallengeBtn");
        PlayUntil(nameof(UIChallengeList));
        Play(0.5);
        Assert.False(IsInSight);
    }
}
