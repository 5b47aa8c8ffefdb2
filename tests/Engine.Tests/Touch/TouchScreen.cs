/*
 * Wraps a TestScene with an interface root and camera, and turns places given from the middle of
 * the screen into input events. Press, Move, Release and Wheel all end in Do, which queues one
 * event and runs one tick, so its effects can be checked as soon as the call returns.
 */
using System.Numerics;
using Engine.Cameras;
using Engine.Device;
using Engine.Loop;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;

namespace Engine.Tests.Touch;

/// <summary>An interface of 640 by 1136 units, and a finger. Places are units from the middle of the screen, y up.</summary>
internal sealed class TouchScreen
{
    private readonly TestScene _test = new();

    public TouchScreen()
    {
        Root = _test.Root.AddChild("Root");
        Root.Add<UiRoot>();
        Root.Add<Camera>();
    }

    public Scene Scene => _test.Scene;

    public Node Root { get; }

    public MainLoop Loop => _test.Loop;

    public Touches Touches => Scene.Touches;

    public void Tick(int times = 1) => _test.Tick(times);

    /// <summary>An object with a collider and a sprite of that depth.</summary>
    public Node Box(string name, float x = 0, float y = 0, int depth = 0, Node? parent = null, float size = 100)
    {
        Node node = (parent ?? Root).AddChild(name);
        node.Position = new Vector3(x, y, 0);
        var sprite = node.Add<Sprite>();
        // The collider gets no size of its own and follows the sprite, so this also sets the area
        // that can be touched.
        sprite.Width = sprite.Height = size;
        sprite.Depth = depth;
        node.Add<BoxCollider>();
        return node;
    }

    public void Press(float x, float y, int finger = 0) => Do(InputKind.Press, x, y, finger);

    public void Move(float x, float y) => Do(InputKind.Move, x, y);

    public void Release(float x, float y, int finger = 0) => Do(InputKind.Release, x, y, finger);

    public void Wheel(float x, float y, float notches) =>
        Do(new InputEvent(InputKind.Wheel) { Position = Pixel(x, y), Wheel = notches });

    /// <summary>
    /// Takes two ticks, which matters to tests that count them.
    /// </summary>
    public void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    public void Do(InputEvent input)
    {
        ((InputQueue)Scene.Services.Input).Add(input);
        Tick();
    }

    /// <summary>
    /// Looks at the scene as it is now, without an event or a tick, and gives null where nothing
    /// lies.
    /// </summary>
    public string? Under(float x, float y) => Touches.Under(Point(x, y))?.Collider.Node.Name;

    /// <summary>
    /// Turns y round, since units count down from the top left corner: on 640 by 1136, the place
    /// (-220, 468) becomes (100, 100).
    /// </summary>
    private Vector2 Point(float x, float y) => new((Scene.Services.Screen.Width / 2f) + x, (Scene.Services.Screen.Height / 2f) - y);

    /// <summary>
    /// Events carry pixels. On a screen of twice the size, (100, 100) becomes (200, 200).
    /// </summary>
    private Vector2 Pixel(float x, float y) => Point(x, y) * Scene.Services.Screen.PixelsPerUnit;

    private void Do(InputKind kind, float x, float y, int finger = 0) =>
        Do(new InputEvent(kind) { Position = Pixel(x, y), Button = finger });
}
