/*
 * Asks the screen what lies under a point, without sending input, and what keeps a node from being
 * pressed. Boxes are sprites with colliders 100 units wide unless a size is given, so the expected
 * answers follow from their edges, depths and place in the tree. The tests change one property at
 * a time on the same nodes, which makes the order of the steps part of what they check.
 */
using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;

namespace Engine.Tests.Touch;

public sealed class TouchMapTests
{
    private readonly TouchScreen _screen = new();

    [Fact]
    public void TheFrontOneWinsByPanelThenByWidgetThenByTree()
    {
        _screen.Box("First");
        _screen.Box("Second");
        Assert.Equal("Second", _screen.Under(0, 0));

        // Moved to the front of the tree, where it would lose to Second at equal depth, so only
        // its depth can make it win.
        _screen.Box("Deep", depth: 3).SiblingIndex = 0;
        Assert.Equal("Deep", _screen.Under(0, 0));

        Node window = _screen.Root.AddChild("Window");
        // The panel's depth outweighs those of the widgets: its box has -5 and the window comes
        // first in the tree, yet it beats Deep with 3.
        window.Add<Panel>().Depth = 1;
        _screen.Box("InWindow", depth: -5, parent: window);
        window.SiblingIndex = 0;
        Assert.Equal("InWindow", _screen.Under(0, 0));

        window.Get<Panel>()!.Depth = -1;
        Assert.Equal("Deep", _screen.Under(0, 0));
    }

    [Fact]
    public void HiddenDisabledAndCutOffCollidersAreNotThere()
    {
        _screen.Box("Back", size: 400);
        Node list = _screen.Root.AddChild("List");
        var panel = list.Add<Panel>();
        panel.Clip = true;
        // Shows heights from -30 to 30. The row reaches 50, so 25 hits it and 35 falls through to
        // Back.
        panel.ClipSize = new Vector2(400, 60);
        Node row = _screen.Box("Row", depth: 1, parent: list);
        Assert.Equal(("Row", "Back"), (_screen.Under(0, 25), _screen.Under(0, 35)));

        // The window of the clip is now 0 to 60, which lets 35 in and shuts -5 out.
        panel.ClipCenter = new Vector2(0, 30);
        Assert.Equal(("Row", "Back"), (_screen.Under(0, 35), _screen.Under(0, -5)));

        row.Get<BoxCollider>()!.Enabled = false;
        Assert.Equal("Back", _screen.Under(0, 25));
        row.Get<BoxCollider>()!.Enabled = true;
        list.Active = false;
        Assert.Equal("Back", _screen.Under(0, 25));
    }

    [Fact]
    public void AColliderFollowsItsWidgetUntilItIsToldOtherwise()
    {
        Node node = _screen.Box("Thing");
        // The sprite now runs from 0 to 100, and the collider with it.
        node.Get<Sprite>()!.Pivot = Pivot.Left;
        Assert.Equal(("Thing", null), (_screen.Under(90, 0), _screen.Under(-10, 0)));

        // A size set by hand takes the place of the widget's, so a point far outside of the sprite
        // hits.
        node.Get<BoxCollider>()!.Size = new Vector2(2048, 2048);
        Assert.Equal("Thing", _screen.Under(-300, 500));
    }

    [Fact]
    public void WithPerspectiveTheNearestIsReachedAndHigherCamerasComeFirst()
    {
        Node map = _screen.Scene.Root.AddChild("Map");
        // Far above the interface, so that the map stays out of its camera's sight.
        map.Position = new Vector3(0, 5000, 0);
        Node eye = map.AddChild("Eye");
        eye.Position = new Vector3(0, 0, -500);
        var camera = eye.Add<Camera>();
        camera.Perspective = true;
        // At 90 degrees half the screen's height shows as many units as the distance. Near is 600
        // away, so its edge at 50 appears at 47 and a point at 60 misses it. Far is 900 away and
        // its edge at 150 appears at 95.
        camera.FieldOfView = 90;
        camera.Shows = map;
        camera.Order = -1;
        _screen.Box("Near", parent: map).Position = new Vector3(0, 0, 100);
        _screen.Box("Far", depth: 9, parent: map, size: 300).Position = new Vector3(0, 0, 400);
        Node lying = _screen.Box("Lying", parent: map);
        lying.Position = new Vector3(0, -100, 0);
        // Lies flat, 450 to 550 from the eye and 100 below it. Its middle appears at 100 * 568 /
        // 500, about 114, and its near edge at about 126, so 140 is past it.
        lying.Angles = new Vector3(90, 0, 0);

        // At a distance of 600, 568 units of the screen show 600 of the world.
        Assert.Equal(("Near", "Far"), (_screen.Under(0, 0), _screen.Under(60, 0)));
        Assert.Equal("Lying", _screen.Under(0, -114));
        Assert.Null(_screen.Under(0, -140));

        _screen.Box("Button");
        Assert.Equal("Button", _screen.Under(0, 0));
    }

    [Fact]
    public void SaysWhereSomethingCanBePressedOrWhatIsInTheWay()
    {
        Node button = _screen.Box("Button");
        button.Add<Button>();
        Assert.Equal(new Reach(true, new Vector2(320, 568), ""), _screen.Touches.ReachOf(button));

        // Covers the button from -20 to the right, its middle included. The strip from -50 to -20
        // stays free, so the point to press must move there.
        Node half = _screen.Box("Half", x: 30, depth: 2);
        Reach reach = _screen.Touches.ReachOf(button);
        Assert.True(reach.Possible);
        Assert.Equal(button, _screen.Touches.Under(reach.Point)?.Collider.Node);
        var reachable = new List<Node>();
        _screen.Touches.CollectReachable(reachable);
        Assert.Equal([button], reachable);

        half.Get<Sprite>()!.Width = 400;
        Assert.Equal("Root/Half lies in front of it", _screen.Touches.ReachOf(button).Obstacle);
        half.Active = false;
        // From here on earlier obstacles stay in place, so each answer also shows which one is
        // named first: hidden, then switched off, then outside.
        button.Position = new Vector3(900, 0, 0);
        Assert.Equal("it lies outside of the screen", _screen.Touches.ReachOf(button).Obstacle);
        button.Get<Button>()!.Enabled = false;
        Assert.Equal("it is switched off", _screen.Touches.ReachOf(button).Obstacle);
        button.Active = false;
        Assert.Equal("it is hidden", _screen.Touches.ReachOf(button).Obstacle);
    }
}
