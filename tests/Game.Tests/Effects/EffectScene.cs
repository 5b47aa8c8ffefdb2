/*
 * Builds a small running game for the effect tests: a scene from the global template, the window
 * roots, the effect managers and a main loop that moves only when Play is called. The constructor
 * wires these in order and publishes the game camera through the static GlobalVars. xUnit
 * constructs the class anew for each test case, so a test starts with its own scene.
 */
using System.Numerics;
using Engine;
using Engine.Device;
using Engine.Loop;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Config;

namespace Game.Tests.Effects;

/// <summary>The two interfaces with their cameras and the effect engines, without the rest of the game.</summary>
public abstract class EffectScene : TestGame
{
    private readonly MainLoop _loop;

    protected EffectScene()
    {
        Scene = new Scene(new Services { Clock = Clock, Workers = new Workers(inPlace: true), Input = Hand, Pictures = BuiltContent.LoadPictures() });
        var templates = new TemplateStore(Path.Combine(ConfigFiles.ContentFolder, "Templates"), new ComponentTypes(typeof(FlyObj).Assembly));
        var resources = new ResourceManager(templates);
        var pool = new GameObjectPool(Scene);
        Node global = templates.Create("StartObjects/GlobalObject", Scene.Root);
        Roots = new UIWindowManager(resources, global.Find("GameRoot")!, global.Find("UIRoot")!);
        GlobalVars.cameraGame = Roots.GameCamera.Node;
        Cameras = new CameraEffectManager();
        Flights = FlyEffectManager.Singleton;
        Drawer = new UIDrawer(Roots.GameAnchorObject);
        // Delegates run in the order they are added: timers first, then cameras, flights and the
        // drawer. The cast is needed because a bare method group can't be added to another.
        _loop = new MainLoop(Scene) { FixedStep = pool.PoolUpdate, Frame = (Action)Timer.Update + Cameras.Update + Flights.Update + Drawer.Update };
    }

    protected Scene Scene { get; }

    protected UIWindowManager Roots { get; }

    protected CameraEffectManager Cameras { get; }

    protected FlyEffectManager Flights { get; }

    protected UIDrawer Drawer { get; }

    /// <summary>
    /// The initializer runs before the constructor body, which already hands this queue to the
    /// services.
    /// </summary>
    protected InputQueue Hand { get; } = new();

    protected static void AssertNear(Vector3 expected, Vector3 actual, float within = 0.01f) =>
        Assert.True(Vector3.Distance(expected, actual) <= within, $"{actual} isn't {expected}");

    /// <summary>
    /// Components on the given node itself count too, and only the node's activity is checked, not
    /// whether a component is enabled.
    /// </summary>
    protected static List<T> Shown<T>(Node below)
        where T : Component => below.AllBelow<T>().FindAll(one => one.Node.ActiveInTree);

    protected Node Make(string part) => ResourceManager.Singleton.Create($"Parts/{part}", Roots.GameAnchorObject(UIWindowManager.Anchor.Center))!;

    protected Node AddThing(UIWindowManager.Anchor anchor, float x, float y)
    {
        Node thing = Roots.GameAnchorObject(anchor).AddChild("Thing");
        thing.Position = new Vector3(x, y, 0);
        thing.Add<Sprite>();
        return thing;
    }

    protected void Play(double seconds)
    {
        // Time passes in whole ticks, and a count of zero runs none.
        for (int left = Ticks.FromSeconds(seconds); left > 0; left--)
        {
            _loop.Tick();
        }
    }
}
