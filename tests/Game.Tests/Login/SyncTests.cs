using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;

namespace Game.Tests.Login;

public sealed class SyncTests : LoginTest
{
    [Theory]
    [InlineData(7, false)]
    [InlineData(33, false)]
    [InlineData(20, true)]
    public void AnEmptySaveIsToldOfItsStagesOnTheMapAndTakenThere(int won, bool atGate)
    {
        int newest = atGate ? won : won + 1;
        Prepare("first", won);
        DB.SetInt("StageAvailableCount", newest);
        LogIn();

        SwitchTo("empty");
        DB.SetString("AutoGenDevicesId", Device);
        LogIn();
        Click("UIComic", "BtSkip");
        PlayUntil("UIDownloadProgress");
        Assert.Equal(Localization.Get("DownloadProgress", newest, 1), Windows.Front!.GetChildComponent<Engine.Ui.Label>("MessageLabel").Text);
        PressEscape();
        Click("UIDownloadProgress", "OKBtn");
        Play(3);
        Assert.Equal((newest, won * 2, atGate), (Journey.Newest, User.TotalStar, Journey.IsAtClosedGate));
        Assert.Equal((MapAreas.IndexOf(newest), false), (MapController.Instance.CurrentMapIndex, GlobalVars.IsLoading));

        LogIn();
        Assert.False(Login.GetNewProgress);
        Assert.Empty(Faults);
    }

    [Fact]
    public void ALoginThatSucceedsLateEndsTheLessonOnTheMapAndTakesThePlayerOn()
    {
        Prepare("first", won: 33);
        LogIn();
        Prepare("second", won: 6);
        Start();
        CloudOrders.Order(CloudAnswer.Fail);
        PlayUntil("UILogin");
        Click("UILogin", "PlayBtn");
        PlayUntil("UIFTUENew");
        Login.RetryAutoLogin();
        PlayUntil("UIDownloadProgress");
        Assert.Equal(0, MapController.Instance.CurrentMapIndex);
        Click("UIDownloadProgress", "OKBtn");
        PlayUntil(() => GlobalVars.IsLoading);
        PlayUntilMap();
        Assert.Equal(MapAreas.IndexOf(34), MapController.Instance.CurrentMapIndex);
        Assert.Empty(Faults);
    }
}
