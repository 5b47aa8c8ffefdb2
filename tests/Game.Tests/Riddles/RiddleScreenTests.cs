using Game.App;
using Game.Config;
using Game.Map;
using Game.Modes;

namespace Game.Tests.Riddles;

public sealed class RiddleScreenTests : RiddleGame
{
    [Fact]
    public void ABoxWhoseTimeRunsOutTurnsTheHudTheMarkerAndTheList()
    {
        StartOnMap(finished: 24);
        Solve();
        Riddles.OpenCurrentBox();
        Loop.Tick();
        RiddleMarker marker = MapController.Instance!.Area.Node.Find("Riddle1")!.GetBelow<RiddleMarker>()!;
        Assert.Equal((false, "RiddleSign5"), (Child("RiddleBoard").Find("Aim")!.Active, marker.Sign!.Picture));

        PassMinutes(120);
        Assert.Equal((true, "RiddleSign6"), (Child("RiddleBoard").Find("Aim")!.Active, marker.Sign.Picture));

        Riddles.GetReward();
        Riddles.OpenCurrentBox();
        Press("RiddleBtn");
        Assert.Equal(["Riddle5"], FacesOfArrived());
        PassMinutes(240);
        Assert.Equal(["Riddle6"], FacesOfArrived());

        static IEnumerable<string> FacesOfArrived() => Windows.Front!.GetChild("DragView").Children
            .SelectMany(row => row.Find("Riddle")?.Children ?? [])
            .Where(face => face.ActiveInTree && face.Name != "Riddle1")
            .Select(face => face.Name);
    }

    [Fact]
    public void TheNoticeLeadsToTheNewRiddleAndTheHandShowsOnlyTheFirstBox()
    {
        StartOnMap(finished: 29);
        Assert.True(MapUI.Instance!.CheckRiddleStagePop());
        PlayUntil("UIUnlockRiddle");
        Click("UIUnlockRiddle", "OKBtn");
        PlayUntil("UIRiddle");
        Assert.Equal((2, TAppFlow.RiddleScreen, false), (Riddles.CurStageNum, GlobalVars.CurAppFlow, GlobalVars.cameraMap!.Active));

        Solve();
        Loop.Tick();
        Assert.True(Windows.Get<UIRiddle>().GetChild("FTUEPointer").Active);
        PressEscape();
        Assert.Equal((TAppFlow.Map, true, false), (GlobalVars.CurAppFlow, CanReach("RiddleBtn"), Windows.IsVisible<UIRiddleBottom>()));

        Riddles.OnRiddleStageClick(2);
        Play(2);
        Assert.False(Windows.Get<UIRiddle>().GetChild("FTUEPointer").Active);
    }
}
