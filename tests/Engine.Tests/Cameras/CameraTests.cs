/*
 * Checks the camera's mapping between world and screen, for flat and perspective views and for
 * ground that bends away. World heights grow upwards, while screen heights grow downwards from the
 * upper edge. Open sets the screen size and the kind of view; the tests then compare projected
 * points with numbers worked out by hand, with the way back, or with what a touch finds.
 */
using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Engine.Touch;

namespace Engine.Tests.Cameras;

public class CameraTests
{
    private readonly TestScene _test = new();

    [Theory]
    [InlineData(false, 640, 1136)]
    [InlineData(false, 1280, 800)]
    [InlineData(true, 640, 1136)]
    [InlineData(true, 1280, 800)]
    public void APointOfTheWorldIsFoundAgainThroughTheScreen(bool perspective, int width, int height)
    {
        Camera camera = Open(perspective, width, height);
        camera.Node.Position = new Vector3(3, 40, -50);
        camera.Node.Angles = new Vector3(30, 0, 0);
        Vector3 ahead = Vector3.Transform(new Vector3(0, 0, 20), camera.Node.WorldRotation) + camera.Node.Position;
        Vector2 middle = new(_test.Scene.Services.Screen.Width / 2f, _test.Scene.Services.Screen.Height / 2f);
        Assert.True(Vector2.Distance(middle, camera.ToScreen(ahead)) < 1);

        var world = new Vector3(4, 31, -32);
        Vector2 screen = camera.ToScreen(world);
        // FromScreen takes the depth along the line of sight, not the straight distance, so the
        // offset is turned into the camera's own axes and its Z taken.
        float distance = Vector3.Transform(world - camera.Node.Position, Quaternion.Inverse(camera.Node.Rotation)).Z;
        Assert.True(Vector3.Distance(world, camera.FromScreen(screen, distance)) < 0.01f);

        Ray ray = camera.RayThrough(screen);
        // The cross product is zero when the point lies on the line of the ray.
        Assert.True(Vector3.Cross(ray.Direction, world - ray.Origin).Length() < 0.1f);

        Vector2 pixel = camera.ToPixel(world);
        // Pixels are counted from the lower edge and screen units from the upper, so the two
        // heights add up to the whole.
        Assert.Equal(height, pixel.Y + (screen.Y * _test.Scene.Services.Screen.PixelsPerUnit), 0.1);
    }

    [Fact]
    public void OnBentGroundFarThingsSinkAndAreTouchedWhereTheyAreSeen()
    {
        Camera camera = Open(perspective: true, 640, 1136);
        camera.Node.Position = new Vector3(0, 340, 0);
        camera.Node.Angles = new Vector3(40, 0, 0);
        camera.Shows = _test.Scene.Create("World");
        Node thing = camera.Shows.AddChild("Thing");
        thing.Position = new Vector3(0, 0, 650);
        thing.Add<BoxCollider>().Size = new Vector2(20, 20);
        Vector2 onFlat = camera.ToScreen(thing.Position);

        // The thing at 650 stands 250 beyond the flat part, so it sinks on the screen and must be
        // touched there, no longer at its old place.
        camera.FlatUpTo = 400;
        camera.BendRadius = 500;

        Vector2 onBent = camera.ToScreen(thing.Position);
        Assert.True(onBent.Y > onFlat.Y + 100);
        Assert.Equal(thing, _test.Scene.Touches.Under(onBent)?.Collider.Node);
        Assert.Null(_test.Scene.Touches.Under(onFlat));

        // Behind the horizon.
        thing.Position = new Vector3(0, 0, 760);
        Assert.Null(_test.Scene.Touches.Under(camera.ToScreen(thing.Position)));
    }

    [Fact]
    public void AFlatCameraShowsDesignUnits()
    {
        Camera camera = Open(perspective: false, 1280, 2272);
        // The screen is 640 by 1136 design units with its middle at 320, 568, so x is 320 + 100
        // and y is 568 - 200; the depth of 77 has no effect.
        Assert.Equal(new Vector2(420, 368), camera.ToScreen(new Vector3(100, 200, 77)));

        // Half of the size is twice as near.
        camera.Size = 0.5f;
        Assert.Equal(new Vector2(520, 168), camera.ToScreen(new Vector3(100, 200, 77)));
    }

    [Fact]
    public void ThingsHalfAsFarAreTwiceAsLarge()
    {
        Camera camera = Open(perspective: true, 640, 1136);
        camera.FieldOfView = 28;
        // Half of 28 degrees reaches the upper edge at a distance of 100; at 200 the same height
        // covers half of the 568 units above the middle, which leaves 284.
        float top = 100 * MathF.Tan(14 * MathF.PI / 180);
        Assert.Equal(0, camera.ToScreen(new Vector3(0, top, 100)).Y, 0.01);
        Assert.Equal(284, camera.ToScreen(new Vector3(0, top, 200)).Y, 0.01);
    }

    [Fact]
    public void ARayFindsItsPointOnATurnedAndScaledSurface()
    {
        Node surface = _test.Root.AddChild("Surface");
        surface.Position = new Vector3(5, 0, 40);
        surface.Angles = new Vector3(70, 20, 0);
        surface.Scale = new Vector3(2, 3, 0);
        Vector3 target = surface.ToWorld(new Vector3(4, -3, 0));
        var ray = new Ray(new Vector3(1, 90, 2), Vector3.Normalize(target - new Vector3(1, 90, 2)));
        // Meets gives the point in the surface's own units but the distance in the world's.
        Assert.True(ray.Meets(surface.World, out Vector2 point, out float distance));
        Assert.True(Vector2.Distance(new Vector2(4, -3), point) < 0.001f);
        Assert.Equal(Vector3.Distance(ray.Origin, target), distance, 0.01);

        // The surface lies behind the reversed ray.
        Assert.False(new Ray(ray.Origin, -ray.Direction).Meets(surface.World, out _, out _));
    }

    private Camera Open(bool perspective, int width, int height)
    {
        _test.Scene.Services.Screen.Resize(width, height);
        var camera = _test.Root.AddChild("Camera").Add<Camera>();
        camera.Perspective = perspective;
        return camera;
    }
}
