using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Play;
using Game.Shop;
using Game.Tests.MapWindows;

namespace Game.Tests.Guide;

public sealed class GuideTests : GameOnTheMap
{
    private static FtueManager Manager => FtueManager.Instance!;

    private static UIFTUENew Window => Windows.Get<UIFTUENew>();

    [Fact]
    public void ALessonWhoseObjectNeverComesIsDroppedAndFreesEverything()
    {
        StartWith(""" "pointToSceneObject": "Nowhere", "camMoveBackOpenStage": true """);
        MapPopManager.SetPopWindowInMap(Windows.Get<UISetting>(), MapPopManager.CommonSlot);
        Play(9);
        Assert.Equal((true, null), (GlobalVars.LockBackButton, PopUp));

        PlayUntil("UISetting");
        Assert.Contains("Nowhere", Assert.Single(Faults));
        PressEscape();
        AssertMapIsFree();
    }

    [Theory]
    [InlineData("{ \"9_1\": ")]
    [InlineData("""{ "9_1": null }""")]
    [InlineData("""{ "9_1": { "triggerStage": 9, "ftueType": 1, "ftueItems": [{ "arrivedStage": 9, "dialog": null }] } }""")]
    public void ADamagedTableOnlySwitchesTheLessonsOff(string table)
    {
        StartOnMap(9, atTitle: () => GuideFeature.Download(table));
        Assert.Single(Faults);

        Restart();
        Assert.Empty(Manager.FtueMap);
        AssertMapIsFree();
    }

    [Fact]
    public void ALessonComesAgainAfterAKillUntilItsStageIsPassed()
    {
        StartOnMap(11, walks: true);
        Follow(steps: 1);
        Restart();
        PlayUntil(() => Window.Waits == LessonWait.Tap);
        Assert.Equal("GuideHearts", Window.Item.dialog);

        LocalUser.Current.StageAvailableCount = 12;
        Manager.LoadStageFtue(FtueType.Map);
        Assert.False(Manager.HasFtue());
        AssertMapIsFree();
    }

    [Fact]
    public void WithoutAHeartTheBoostersLessonKeepsNothingWaiting()
    {
        StartOnMap(7);
        while (HeartManager.CanUseHeart())
        {
            HeartManager.EnterStage();
            HeartManager.ExitStageLoseHeart();
        }

        Follow(steps: 1);
        PlayUntil("UINoMoreHearts");
        Assert.False(Manager.HasFtue());
    }

    [Theory]
    [InlineData(FtueAnim.Grows)]
    [InlineData(FtueAnim.Moves)]
    [InlineData(FtueAnim.Turns)]
    [InlineData(FtueAnim.Fades)]
    public void ALiftedObjectMovesAndIsPutBackAsItWas(int animation)
    {
        StartWith($$""" "pointToSceneObject": "MapBtn", "delyTime": 2, "pointToObjAnim": {{animation}}, "animRange": { "x": 0.5, "y": 2, "z": 9 } """);
        Play(1.5);
        Node button = Scene.Find("MapBtn")!;
        var look = () => (button.WorldPosition, button.Scale, button.Angles, button.Get<Sprite>()!.Alpha);
        var before = (button.Parent, Look: look());

        PlayUntil(() => Window.Waits == LessonWait.Tap);
        Play(0.4);
        Assert.Equal("TargetPanel", button.Parent!.Name);
        Assert.NotEqual(before.Look, look());
        Follow(steps: 1);
        Assert.Equal(before, (button.Parent, look()));
        AssertMapIsFree();
    }

    [Theory]
    [InlineData(""" "pointToSceneObject": "MapBtn", "pointArea": { "x": 120, "y": 120 } """, "DialogBoard")]
    [InlineData(""" "pointToSceneObject": "StarIcon" """, "Aim")]
    public void AnObjectThatCantReportItsClickHoldsNobodyUp(string step, string awaited)
    {
        StartWith($"{step}, \"lockEvent\": true");
        PlayUntil(() => Window.Awaited is not null);
        Assert.Equal(awaited, Window.Awaited!.Name);
        Follow(steps: 1);
        AssertMapIsFree();
    }

    [Fact]
    public void AStepMayWaitForAWindowToClose()
    {
        StartWith(""" "triggerWindow": "UISetting", "windowAction": 1 """, arrivedStage: 0);
        Windows.Open<UISetting>();
        PlayUntil("UISetting");
        Assert.Null(UIFTUENew.Running);
        PressEscape();
        Follow(steps: 1);
        AssertMapIsFree();
    }

    [Theory]
    [InlineData(7)]
    [InlineData(11)]
    [InlineData(17)]
    [InlineData(22)]
    public void AHailOfTapsAndEscapesLeavesALessonThatEnds(int stage)
    {
        StartOnMap(stage, walks: true, atTitle: () => ScriptedStages.Replace(stage, "mechanics/jelly"));
        PlayUntil(() => UIFTUENew.Running is not null);
        var chance = new Random(stage);
        for (int taps = 0; Manager.HasFtue(); taps++)
        {
            Assert.True(taps < 5000, $"{Window.Item.dialog} waits for {Window.Waits}");
            Vector2 point = Scene.Services.Screen.Size * new Vector2(chance.NextSingle(), chance.NextSingle());
            Hand.Add(new InputEvent(InputKind.KeyDown) { Key = Key.Escape });
            Finger(InputKind.Press, point);
            Hand.Add(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
            Finger(InputKind.Release, point);
            if (Map.TakesInput && Manager.HasFtue())
            {
                Map.OnStageClicked(stage);
            }
        }

        Assert.Empty(Window.GetChild("TargetPanel").Children);
        Assert.False(GlobalVars.LockBackButton);
        Assert.Empty(Faults);
    }

    [Theory]
    [InlineData(0, 300)]
    [InlineData(1, 236)]
    [InlineData(9, -276)]
    [InlineData(10, -280)]
    [InlineData(15, -280)]
    public void TheDialogSinksByFifteenthsButStaysOnTheScreen(int dialogPos, int y) => Assert.Equal(y, GuideDialog.HeightOf(dialogPos, 960));

    /// <summary>On the map at stage 9, whose lesson is this one step.</summary>
    private void StartWith(string step, int arrivedStage = 9) => StartOnMap(9, atTitle: () =>
    {
        GuideFeature.Download($$"""
            { "9_1": { "triggerStage": 9, "ftueType": 1, "ftueItems": [{ "arrivedStage": {{arrivedStage}}, "dialog": "Woof", {{step}} }] } }
            """);
        Manager.LoadStageFtue(FtueType.Map);
    });

    private void Restart()
    {
        Kill();
        Start();
        PlayUntil("UILogin");
        Click("UILogin", "PlayBtn");
        PlayUntil(() => MapController.Instance is { bActive: true } && !GlobalVars.IsLoading);
    }

    private void Follow(int steps)
    {
        for (; steps > 0; steps--)
        {
            PlayUntil(() => Window.Awaited is not null);
            Click(nameof(UIFTUENew), Window.Awaited!.Name);
        }
    }

    private void AssertMapIsFree()
    {
        PlayUntilMap();
        Play(1);
        Assert.False(GlobalVars.LockBackButton);
        HudManager.Instance!.OnMainBtn();
        Assert.True(HudManager.Instance.IsMainMuneShowingExtend);
        Assert.True(HudManager.Instance.ShownItems.HasFlag(HudItem.Hearts));
    }
}
