using System.Numerics;
using Engine.Device;
using Foundation;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Rewards;
using static Game.Map.MapController;

namespace Game.Tests.Map;

/// <summary>The way along the map: walks, arrivals, gates and portals, and what a kill or a restless hand does to them.</summary>
public sealed class JourneyTests : TravellingGame
{
    private static readonly Dictionary<string, Func<bool>> Moments = new()
    {
        ["walk"] = static () => Map.IsMoving(),
        ["arrival"] = static () => !Journey.IsWalkDue,
        ["reward"] = static () => Windows.Front?.prefabName == "UIUnlockItem",
        ["flash"] = static () => UIWindowManager.Singleton.IsVisible("UIFlash"),
        ["portal"] = static () => GlobalVars.IsLoading,
        ["story"] = static () => Map.CurrentMapIndex == 1 && !GlobalVars.IsLoading,
        ["way out of the portal"] = static () => Map.CurrentMapIndex == 1 && Map.IsMoving(),
        ["flight"] = static () => Map.HeadMoveFlow == MoveFlow.FlyBird,
    };

    [Fact]
    public void OnePlayerGoesThroughAllStagesAndGates()
    {
        StartOnMap(2);
        int stories = 0;
        for (int stage = 2; stage < CapsConfig.TotalStageCount; stage++)
        {
            Shown.Clear();
            Win(stage);
            GiftBox.Claim();
            int goods = Goods();
            bool wasDue = false;
            Settle(() =>
            {
                stories += wasDue && !Journey.IsStoryDue ? 1 : 0;
                wasDue = Journey.IsStoryDue;
                return Journey.Newest > stage && !Map.IsBusy && !GlobalVars.IsLoading;
            });
            Settle();

            int next = stage + 1;
            int reward = LevelRewards.LoadLevelReward().GetValueOrDefault(next)?.rewards?.Items[0].Value ?? 0;
            Assert.Equal((next, MapAreas.IndexOf(next), goods + reward), (Journey.Newest, Map.CurrentMapIndex, Goods()));
            Assert.Equal(reward > 0, Shown.Contains("UIUnlockItem"));
            Assert.Equal(Map.Area.PointOf(next).WorldPosition + Map.HeadOffset, Map.Root.Find("HeadObj")!.Position);
            Play(0.6);
            Assert.True(Tap(Map.Area.PointOf(next)), $"point {next} can't be tapped");
            PlayUntil("UIStageInfo");
            Click("UIStageInfo", "CloseBtn");
            Play(0.5);
            Assert.Null(PopUp);
        }

        Assert.Equal(8, stories);
        Assert.Empty(Faults);
    }

    [Fact]
    public void BehindAGateComePortalStoryAndAnArrivalAsAnywhere()
    {
        StartOnMap(20);
        List<MoveFlow> walks = [];

        // A new pet's window would come in place of the stage's.
        PetManager.Instance!.UnlockPet(PetEnum.Pet_Goat);
        Win(20);
        Settle(() =>
        {
            if (Map.IsMoving() && walks.LastOrDefault() != Map.HeadMoveFlow)
            {
                walks.Add(Map.HeadMoveFlow);
            }

            return PopUp == "UIStageInfo";
        });

        Assert.Equal([MoveFlow.MoveToBlocker, MoveFlow.MoveToPortal, MoveFlow.MoveToStage], walks);
        Assert.Equal((21, 1), (GlobalVars.CurStageNum, Map.CurrentMapIndex));
        Map.UnlockBlocker();
        Assert.Equal(21, Journey.Newest);
    }

    [Fact]
    public void AWinInAnotherAreaIsWalkedThere()
    {
        StartOnMap(21);
        Map.ChangeMapArea(0, false);
        string before = Map.Area.PointOf(1).GetBelow<MeshAtlas>()!.spriteName;

        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        GlobalVars.EnterGame();
        Book(21, stars: 1);
        Assert.Equal(before, Map.Area.PointOf(1).GetBelow<MeshAtlas>()!.spriteName);
        GlobalVars.EnterToMapStep1();
        PlayUntil(Map.IsMoving);

        Assert.Equal((1, "MapPointStar1"), (Map.CurrentMapIndex, Map.Area.PointOf(21).GetBelow<MeshAtlas>()!.spriteName));
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(4, "walk")]
    [InlineData(4, "arrival")]
    [InlineData(4, "reward")]
    [InlineData(20, "walk")]
    [InlineData(20, "flash")]
    [InlineData(20, "portal")]
    [InlineData(20, "story")]
    [InlineData(20, "way out of the portal")]
    public void AKillLosesNothingAndPaysNothingTwice(int stage, string moment)
    {
        StartOnMap(stage);
        int goods = Goods() + (LevelRewards.LoadLevelReward().GetValueOrDefault(stage + 1)?.rewards?.Items[0].Value ?? 0);
        Win(stage);
        Settle(Moments[moment]);
        Loop.Tick();
        bool storyWasDue = Journey.IsStoryDue;

        Kill();
        Resume();
        Assert.Equal(storyWasDue, Journey.IsStoryDue);
        Settle();
        if (Journey.IsAtClosedGate)
        {
            Assert.True(Tap(Map.Area.Node.Find("Blocker1")!));
            Settle();
        }

        Assert.Equal((stage + 1, goods), (Journey.Newest, Goods()));
        Assert.False(Journey.IsWalkDue || Journey.IsStoryDue || GlobalVars.LockBackButton);
        Assert.True(Tap(Map.Area.PointOf(stage + 1)));
        PlayUntil("UIStageInfo");
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(1, "flight")]
    [InlineData(4, "walk")]
    [InlineData(20, "flash")]
    public void NoHandDisturbsWhatTheMapDoesByItself(int stage, string moment)
    {
        StartOnMap(Math.Max(stage, 2));
        LocalUser.Current.StageAvailableCount = stage;
        LocalUser.Current.FinishedStageCount = stage - 1;
        Win(stage);
        Settle(Moments[moment]);
        var chance = new MyRandom(stage);

        PlayUntil(() =>
        {
            var at = new Vector2(chance.Next(0, 640), chance.Next(0, 1136));
            if (Map.IsBusy)
            {
                Hand.Add(new InputEvent(InputKind.Press) { Position = at });
                Hand.Add(new InputEvent(InputKind.Release) { Position = at });
                Hand.Add(new InputEvent(InputKind.Wheel) { Position = at, Wheel = 3 });
                PressKey(Key.Escape);
                Assert.True(PopUp is null or "UIStory", $"{PopUp} has opened");
            }

            return !Map.IsBusy;
        });
        Settle();

        Assert.Equal((stage + 1, MapAreas.IndexOf(stage + 1)), (Journey.Newest, Map.CurrentMapIndex));
        Assert.True(Tap(Map.Area.PointOf(stage + 1)));
        Assert.Empty(Faults);
    }
}
