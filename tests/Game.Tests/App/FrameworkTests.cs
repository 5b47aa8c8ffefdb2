/*
 * Exercises what features share: single instances, window templates, resource lookup, time texts,
 * workers, event reports and the change between map and other screens. Each test starts a whole
 * game first, since these services hang on its scene and application. Errors and Faults collect
 * what the game reports, and are also checked where it should stay silent.
 */
using Engine.Pictures;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Map;
using Game.OutOfReach;

namespace Game.Tests.App;

/// <summary>What the running game offers to every feature.</summary>
public sealed class FrameworkTests : HeadlessGame
{
    [Fact]
    public void ASingletonIsMadeOnceAndNotAgainAfterItsEnd()
    {
        Start();
        InstallTracker first = InstallTracker.Instance!;
        InstallTracker second = Scene.Create("Second").Add<InstallTracker>();

        // While the first lives, this assignment changes nothing but destroys the newcomer.
        InstallTracker.Instance = second;

        Assert.Same(first, InstallTracker.Instance);
        Assert.True(second.Destroyed);
        first.Node.Destroy();
        // Reading Instance after the end must not create a new one.
        Assert.Null(InstallTracker.Instance);

        Start();
        // Placed in the scene, it becomes the instance without being assigned; the twin after it
        // is reported as a fault.
        InstallTracker placed = Scene.Create("Placed").Add<InstallTracker>();
        Scene.Create("Twin").Add<InstallTracker>();
        Assert.Same(placed, InstallTracker.Instance);
        Assert.Contains("never be more than 1", Assert.Single(Faults));
    }

    [Fact]
    public void ATemplateCanBeMadeWithoutItsWindowAndMeasured()
    {
        Start();
        Node loose = WindowManager.InstancePreb("UIQuitConfirm")!;
        Node inner = loose.AddChild("Outer").AddChild("Inner");
        loose.Position = new(100, 100, 0);
        inner.Parent!.Position = new(1, 2, 3);
        inner.Position = new(10, 20, 30);

        // Outer (1, 2, 3) and Inner (10, 20, 30) add up to (11, 22, 33), and z is then set to 0.
        // The root's own 100 don't count, since the result is relative to it.
        Assert.Equal(new(11, 22, 0), UIToolkits.TransLocalPositionWitch(loose, inner));
        // InstancePreb makes only the nodes; the window itself isn't registered.
        Assert.Null(Windows.Existing<UIQuitConfirm>());
        Assert.Null(WindowManager.InstancePreb("UINone"));
        Assert.Contains("Load prefab name = UINone Error ", Assert.Single(Errors));
    }

    [Fact]
    public void WhatIsntThereIsNoneAndNoError()
    {
        Start();
        Picture icon = ResourceManager.GetIconByName("BigGrid0")!;
        Sprite sprite = Scene.Create("Icon").Add<Sprite>();

        Assert.True(UIToolkits.SetTexture(sprite, icon));
        Assert.Same(icon, sprite.Loose);
        // A false answer also takes away the earlier picture, so no old icon remains.
        Assert.False(UIToolkits.SetTexture(sprite, ResourceManager.GetIconByName("UIPerfab/UISetting")));
        Assert.Null(sprite.Loose);
        Assert.False(UIToolkits.SetTexture(null, icon));
        Assert.Null(ResourceManager.Singleton.GetCharacterPrefabByName("UISetting"));
        Assert.True(Directory.Exists(ResourceManager.GetBasePath() + "content"));
        Assert.Empty(Faults);
    }

    [Fact]
    public void TimeLeftIsSaidInTheUnitsThatItNeeds()
    {
        Start();
        // Days, hours, minutes and seconds. Seconds are dropped, so 3:59 is 3min, yet a single
        // second still says 1Min and zero says nothing. Hours of 0 stay once there are days, as in
        // 1d0h3min.
        TimeSpan[] spans = [new(1, 2, 3, 4), new(1, 0, 3, 0), new(2, 0, 0), new(0, 3, 59), new(0, 0, 1), TimeSpan.Zero];

        Assert.Equal(["1d2h3min", "1d0h3min", "2h0min", "3min", "1Min", ""], spans.Select(StringHelper.GetTimeCountDownStringCn));
    }

    [Fact]
    public void AnEditionWithoutThreadsHasWorkersOfItsOwn()
    {
        Start();
        Assert.Same(Scene.Services.Workers, BaseApplication.BaseSingleton.Workers);

        // The setting is changed in a copy, so other tests keep the content as it was.
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        File.AppendAllText(Path.Combine(ConfigFiles.ContentFolder, "Enviroment.txt"), "\nEnableAsyncOperation False");
        Start();
        int thread = 0;

        // The callback must run here, before ReadToList returns: thread begins at 0, which is no
        // thread's number, and is compared right after.
        new ConfigOperator("BadWords").ReadToList(BaseApplication.BaseSingleton.Workers, _ => thread = Environment.CurrentManagedThreadId);

        Assert.NotSame(Scene.Services.Workers, BaseApplication.BaseSingleton.Workers);
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
    }

    [Fact]
    public void BothServicesHearOfANewPlayersFirstSteps()
    {
        Start();
        PlayUntil("UIComic");

        // Order and number are compared as well, so a step left out, repeated or out of turn
        // fails.
        Assert.Equal(
            [$"Starter:ABTest{GlobalVars.ABTest}", "Starter_000_GameInited", "Starter:Starter_001_ShowLogin", "Starter:Starter_002_ClickPlayBtn"],
            TakeLog().Where(entry => entry.Event == "custom event").Select(entry => $"{entry.Values[0].Value}").Where(id => id.StartsWith("Starter", StringComparison.Ordinal)));
    }

    [Fact]
    public void TheMapGivesWayToOtherScreensAndComesBack()
    {
        StartAtTitle();
        Click("UILogin", "PlayBtn");
        // The ways below begin at the map, so it must be open first.
        PlayUntil(() => Only<MapController>.Instance is { bActive: true });
        (TAppFlow, Action)[] ways =
        [
            (TAppFlow.LoginScreen, (Action)GlobalVars.BackToLoginUIStep1 + GlobalVars.BackToLoginUIStep2),
            (TAppFlow.ChallengeScreen, GlobalVars.EnterChallengeScreen),
        ];

        // Each round ends on the map, where the next begins. No tick lies between call and check,
        // so the changes must take effect at once.
        foreach ((TAppFlow screen, Action leave) in ways)
        {
            leave();
            Assert.Equal((screen, false, false), (GlobalVars.CurAppFlow, MapController.Instance.bActive, GlobalVars.cameraMap!.ActiveInTree));

            GlobalVars.EnterToMapStep1();
            Assert.Equal((true, true), (MapController.Instance.bActive, GlobalVars.cameraMap!.ActiveInTree));
        }
    }
}
