using System.Numerics;
using Engine.Device;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Modes;
using Game.Play;
using SkiaSharp;

namespace Game.Tests.Map;

/// <summary>The map as a place: its areas, its camera, and what stands on it.</summary>
public sealed class MapTests : TravellingGame
{
    [Theory]
    [InlineData(640, 1136)]
    [InlineData(1280, 800)]
    public void EachAreaHasItsPlacesAndAFingerReachesEveryPoint(int width, int height)
    {
        StartOnMap(180);
        Scene.Services.Screen.Resize(width, height);
        for (int area = 0; area < MapAreas.Count; area++)
        {
            Map.ChangeMapArea(area, false);
            bool last = area == MapAreas.Count - 1;
            string[] places =
            [
                "Blocker2",
                .. last ? [] : (string[])["Blocker1", "Blocker1Passed", "PortalToNextArea", "PortalToNextAreaEffect"],
                .. area == 0 ? [] : (string[])["PortalToLastArea", "Riddle1", "Riddle2"],
                .. area == 0 || last ? [] : (string[])["Riddle3", "Riddle4"],
            ];
            Assert.DoesNotContain(places, place => Map.Area.Node.Find(place) is null);
            IEnumerable<Node> spots = Enumerable.Range(Map.Area.FirstStage, 20).Select(Map.Area.PointOf)
                .Concat(Map.Area.Node.Children.Where(child => child.Name is "PortalToNextArea" or "PortalToLastArea"));
            foreach (Node spot in spots)
            {
                Map.CameraMoveTo(spot.WorldPosition, bLerp: false);
                Assert.True(Scene.Touches.ReachOf(spot).Possible, $"{spot}: {Scene.Touches.ReachOf(spot).Obstacle}");
            }
        }

        Assert.Empty(Faults);
    }

    [Fact]
    public void WhoWaitsForTheCameraIsCalledOnceItIsThereEvenInAnotherArea()
    {
        StartOnMap(45);
        List<string> called = [];

        Map.MoveToStage(41, () => called.Add("replaced"));
        Map.MoveToStage(12, () => called.Add($"area {Map.CurrentMapIndex}"));
        Assert.False(Map.TakesInput);
        Settle();

        Assert.Equal(["area 0"], called);
        Assert.Equal(Map.Area.PointOf(12).WorldPosition.Z, Map.Scroll.Z, tolerance: 3);
    }

    [Fact]
    public void ALandBeginsAtTheEdgeOverWhichOneComesAndTheGameAtTheHead()
    {
        StartOnMap(36);
        Assert.NotEqual(Map.Scroll.StartPos, Map.Scroll.TargetZ);
        Map.ChangeMapArea(0, false);
        Assert.Equal(Map.Scroll.EndPos, Map.Scroll.TargetZ);
        Map.ChangeMapArea(1, false);
        Assert.Equal(Map.Scroll.StartPos, Map.Scroll.TargetZ);
    }

    [Fact]
    public void TheFeastBeginsWithTheLastWin()
    {
        StartOnMap(CapsConfig.TotalStageCount);
        Assert.Equal((false, true), Summit());
        Win(CapsConfig.TotalStageCount);
        Assert.Equal((true, false), Summit());

        static (bool Feast, bool Eggs) Summit() => (Map.Area.Node.Find("Feast")!.Active, Map.Area.Node.Find("Eggs")!.Active);
    }

    [Fact]
    public void ScrollingLeavesNoGarbageAndAnAreaTakesItsPagesAlong()
    {
        StartOnMap(25);
        var renderer = new Renderer(Scene);
        Map.ChangeMapArea(0, false);
        Play(2);
        bool forth = false;
        Assert.Equal(0, Garbage.Of(() =>
        {
            forth = !forth;
            Map.CameraMoveTo(new Vector3(0, 0, forth ? 900 : 200), bLerp: true);
            for (int tick = 0; tick < 5; tick++)
            {
                Loop.Tick();
                renderer.Compose(0.5f);
            }
        }));
        Assert.Contains(HeldPages(), page => page.StartsWith("area1", StringComparison.Ordinal));

        Map.ChangeMapArea(1, false);
        renderer.Compose(1);

        Assert.DoesNotContain(HeldPages(), page => page.StartsWith("area1", StringComparison.Ordinal));
    }

    [Fact]
    public void FriendsTheChaseAndATimedStageStandAtTheirStages()
    {
        TestWeek.GoTo(TestWeek.Monday);
        StartOnMap(8);
        CloudLoginManager.Instance!.ChangeLoginState(KiiLoginState.LoginSuccess);
        CloudLoginManager.Instance.CurrentUser.Friends.AddRange([.. Enumerable.Repeat(new CloudFriendData { AvailabeStage = 7 }, 12), new CloudFriendData { AvailabeStage = 8 }]);
        TestWeek.SetChase(ChasingState.GetBox, start: 8);
        TimeStageSave.Load([9, 12, 16]);

        Map.RefreshMapStages();
        Map.RefreshMapStages();

        Node area = Map.Area.Node;
        Node pile = Assert.Single(area.Children, child => child.Name == "StageObjSocial").Find("Pile")!;
        Assert.Equal(9, pile.Children.Count(slot => slot.Active));
        Assert.True(Tap(pile.Children[0]));
        Play(1);
        Assert.Equal(-66, pile.Children[1].Position.X);
        Assert.True(Windows.IsVisible<UIInGameNotice>());
        Assert.True(Vector3.Distance(Map.Area.PointOf(11).WorldPosition, area.Find("ChasingKey")!.WorldPosition) < 0.01f);
        Assert.Equal("RewardTimeStage", Assert.Single(area.Children, child => child.Name == "Reward9").GetBelow<MeshAtlas>()!.spriteName);
        Assert.Empty(Faults);
    }

    [Fact]
    public void AFriendsOwnPictureIsShownAndOneThatNeverComesLeavesTheFirstHead()
    {
        StartOnMap(8);
        using var bitmap = new SKBitmap(8, 8);
        using SKData png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        Engine.Pictures.Picture photo = Scene.Services.LoosePictures.Make("http://heads/known", png.ToArray())!;
        CloudLoginManager.Instance!.ChangeLoginState(KiiLoginState.LoginSuccess);
        CloudLoginManager.Instance!.CurrentUser.Friends.AddRange(
            from head in (string[])["3", "http://heads/known", "http://heads/lost"] select new CloudFriendData { AvailabeStage = 7, HeadUrl = head });

        Map.RefreshStage(7);
        IReadOnlyList<Node> slots = Map.Area.Node.Find("StageObjSocial/Pile")!.Children;
        Assert.Equal(["Head3", photo.Name, "HeadLoading"], slots.Take(3).Select(FaceOf));
        PlayUntil(() => FaceOf(slots[2]) == "Head1");

        static string FaceOf(Node slot) =>
            string.Concat(slot.Children.Where(face => face.Active && face.Name != "Tip").Select(face => face.Get<Sprite>()!).Select(face => face.Loose?.Name ?? face.Picture));
    }

    [Fact]
    public void ANewChaseIconWaitsForTheCameraGrowsAndLeadsToThePlayersStage()
    {
        Node box = StartWithNewChest(chaseStart: 22);
        Assert.False(box.Active);
        Assert.True(Vector3.Distance(Map.Area.Node.Find("Blocker2")!.WorldPosition, box.WorldPosition) < 0.01f);

        Map.PlayChasingBox();
        PlayUntil(() => box.Active);
        Assert.Equal(Map.Area.PointOf(20).WorldPosition.Z + 25, Map.Scroll.Z, tolerance: 3);
        PlayUntil("UIStageInfo");

        Assert.Equal(8, GlobalVars.CurStageNum);
        Assert.Equal(Vector3.One, box.Find("Grow")!.Scale);
    }

    [Fact]
    public void AStageThatIsClosedWhileAChaseIconGrowsStaysClosed()
    {
        Node box = StartWithNewChest(chaseStart: 7);
        Map.PlayChasingBox();
        PlayUntil(() => box.Active);
        Assert.True(Tap(Map.Area.PointOf(8)));
        Windows.CloseFront();
        Assert.NotEqual(Vector3.One, box.Find("Grow")!.Scale);

        Play(2);
        Assert.Null(Windows.Front);
    }

    [Theory]
    [InlineData("stays")]
    [InlineData("goes")]
    [InlineData("is left behind")]
    public void AWindowWaitsForANewChaseIconWhileItIsThere(string icon)
    {
        Node box = StartWithNewChest(chaseStart: 7);
        Map.PlayChasingBox();
        MapPopManager.Queue<UISetting>();
        PlayUntil(() => box.Active);
        switch (icon)
        {
            case "stays":
                Play(0.7);
                Assert.Null(Windows.Front);
                Assert.True(Vector3.Distance(Vector3.One, box.Find("Grow")!.Scale) < 0.01f);
                break;
            case "goes":
                ChasingManager.Instance!.Day.State.Value = ChasingState.Fail;
                Map.RefreshChasingIcon();
                break;
            default:
                Map.ChangeMapArea(1, false);
                break;
        }

        Play(0.2);
        Assert.IsType<UISetting>(Windows.Front);
    }

    [Fact]
    public void EveryRiddleOpensFromItsOwnMarkerAndHasItsOwnStages()
    {
        StartOnMap(180);
        int markers = 0;
        for (int area = 0; area < MapAreas.Count; area++)
        {
            Map.ChangeMapArea(area, false);
            foreach (Node place in Map.Area.Node.Children.Where(child => child.Find("Marker") is { Active: true }))
            {
                Map.CameraMoveTo(place.WorldPosition, bLerp: false);

                // The markers come to lie where the last one was pressed.
                Play(0.5);
                Assert.True(Tap(place), $"{place}: {Scene.Touches.ReachOf(place).Obstacle}");
                RiddleManager riddles = RiddleManager.Instance!;
                Assert.Equal((++markers, TAppFlow.RiddleScreen), (riddles.CurStageNum, GlobalVars.CurAppFlow));
                for (int part = 1; part <= RiddleManager.LEVEL_NUM; part++)
                {
                    riddles.EnterSubLevel(part);
                    Assert.True(StageEntry.LoadChosen());
                    Assert.Equal($"RiddleLevel{(3 * markers) - 3 + part}", GlobalVars.CurStageData!.fileName);
                }

                Windows.Get<UIRiddle>().HideWindow(false);
                PlayUntil(() => Map.TakesInput && !Windows.IsVisible<UIRiddleBottom>());
            }
        }

        Assert.Equal(RiddleManager.MAX_LEVEL, markers);
        Assert.Empty(Faults);
    }

    [Fact]
    public void EachGatesBoardStandsUntilTheHeadComesToTheGate()
    {
        StartOnMap(20);
        for (int gate = 20; gate < 180; gate += 20)
        {
            LocalUser.Current.StageAvailableCount = gate;
            LocalUser.Current.FinishedStageCount = gate - 1;
            Map.ChangeMapArea(MapAreas.IndexOf(gate), true);
            Win(gate);
            PlayUntil(Map.IsMoving);
            Assert.True(Map.Area.Node.Find($"Reward{1000 + gate}")!.ActiveInTree);
            PlayUntil(() => Windows.Front is not null);
            Play(0.5);
            Assert.Null(Map.Area.Node.Find($"Reward{1000 + gate}"));
            Windows.CloseFront();
        }
    }

    [Fact]
    public void AFingerThatOnlyRestsAtTheMapsEndLeadsNowhere()
    {
        StartOnMap(21);
        Finger(InputKind.Press, new Vector2(320, 900));
        Play(3);

        Assert.Equal(1, Map.CurrentMapIndex);
    }

    [Fact]
    public void StagesThatAVersionAddsAreWalkedTo()
    {
        StartOnMap(30);
        Map.DeActiveMap();
        LocalUser.Current.FinishedStageCount = 30;
        GlobalVars.VersionUp = true;
        Map.ActiveMap();
        Settle();

        Assert.Equal(31, Journey.Newest);
        Assert.Contains("UIStageInfo 31", Shown);
    }

    [Fact]
    public void APointShowsItsNumber()
    {
        StartOnMap(105);
        Node point = Map.Area.PointOf(105);
        List<Sprite> digits = point.Find("Number")!.AllBelow<Sprite>();
        Assert.Equal(["Number1", "Number0", "Number5"], digits.OrderBy(digit => digit.Node.Position.X).Select(digit => digit.Picture));
    }

    /// <summary>The player is at stage 8, and the chest is yet to grow.</summary>
    private Node StartWithNewChest(int chaseStart)
    {
        TestWeek.GoTo(TestWeek.Monday);
        StartOnMap(8);
        TestWeek.SetChase(ChasingState.StartChasing, chaseStart).showBoxCreate = true;
        Map.RefreshChasingIcon();
        return Map.Area.Node.Find("ChasingBox")!;
    }

    private IEnumerable<string> HeldPages() =>
        Scene.Services.Pages.Held.Select(page => Scene.Services.Pages[page]).OfType<Engine.Pictures.PicturePage>().Select(page => page.Name);
}
