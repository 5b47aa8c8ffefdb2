using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Cameras;

/// <summary>
/// Shows a part of the tree, looking along its object's z axis. Screen points are design units from the
/// left top corner, y down.
/// </summary>
public sealed class Camera : Component
{
    private const float Speck = 0.25f;

    private int _order;
    private bool _perspective;
    private Node? _shows;
    private BlendedFloat _fieldOfView = new(30);
    private BlendedFloat _size = new(1);

    /// <summary>Cameras with a higher order draw over those with a lower one.</summary>
    public int Order
    {
        get => _order;
        set => SetAndReorder(ref _order, value);
    }

    /// <summary>Far things are small, and near things hide them.</summary>
    public bool Perspective
    {
        get => _perspective;
        set => SetAndReorder(ref _perspective, value);
    }

    /// <summary>With perspective: degrees from the lower to the upper edge.</summary>
    public float FieldOfView
    {
        get => _fieldOfView.Value;
        set => _fieldOfView.Set(value, Now);
    }

    /// <summary>What is seen, in heights of the screen or, with perspective, of the field of view; less is nearer.</summary>
    public float Size
    {
        get => _size.Value;
        set => _size.Set(value, Now);
    }

    /// <summary>The part of the tree that is drawn; by default what lies below the camera's own object.</summary>
    public Node? Shows
    {
        get => _shows;
        set => SetAndReorder(ref _shows, value);
    }

    /// <summary>Covers what lower cameras have drawn; by default they stay visible.</summary>
    public Rgba Background { get; set; } = Rgba.Clear;

    /// <summary>With a <see cref="BendRadius"/>: how far ahead, along z, the ground stays flat.</summary>
    public float FlatUpTo { get; set; }

    /// <summary>Above 0, the ground falls away in the distance, like that of a world of this radius, and things rise from behind it.</summary>
    public float BendRadius { get; set; }

    /// <summary>Where its part of the tree begins.</summary>
    internal Node Top => Shows ?? Node;

    private DesignScreen Screen => Scene.Services.Screen;

    private long Now => Node is null ? -1 : Scene.Clock.Tick;

    /// <summary>The camera that an object is seen by, also while either is off. It stands on the top of its part of the tree or right below; in a part that is a tree of its own, anywhere.</summary>
    public static Camera? Showing(Node node)
    {
        for (Node? top = node; top is not null; top = top.Parent)
        {
            for (int i = -1; i < top.Children.Count; i++)
            {
                if ((i < 0 ? top : top.Children[i]).Get<Camera>() is { } camera && camera.Top == top)
                {
                    return camera;
                }
            }

            if (top.Parent == node.Scene.Root && top.GetBelow<Camera>() is { } deeper && deeper.Top == top)
            {
                return deeper;
            }
        }

        return null;
    }

    public Vector2 ToScreen(Vector3 world)
    {
        Vector2 seen = ToView(world);
        return new Vector2(seen.X + 1, 1 - seen.Y) * Screen.Size / 2;
    }

    /// <summary>How large an object is drawn: what its panel raises over nearer things dwindles towards the horizon.</summary>
    public float SizeOf(Node thing) => HorizonFrom(Node.WorldPosition)?.SizeOf(thing.GetAbove<Panel>(), thing.WorldPosition.Z) ?? 1;

    /// <summary>Pixels from the left bottom corner, y up.</summary>
    public Vector2 ToPixel(Vector3 world) =>
        (ToView(world) + Vector2.One) * new Vector2(Screen.PixelWidth, Screen.PixelHeight) / 2;

    /// <summary>The point that is seen there, <paramref name="distance"/> in front of the camera.</summary>
    public Vector3 FromScreen(Vector2 point, float distance = 0) =>
        Vector3.Transform(FromView(point, distance), Node.World);

    public Ray RayThrough(Vector2 point)
    {
        // Flat things are seen wherever they are, so without perspective the ray begins far behind.
        Vector3 origin = Perspective ? Node.WorldPosition : FromScreen(point, -10_000);
        return new Ray(origin, Vector3.Normalize(FromScreen(point, 1) - origin));
    }

    /// <summary>From the world to what is seen, which reaches from -1 to 1 on both axes.</summary>
    internal Matrix4x4 Projection(long frame, float blend) => Projection(Node.Drawn(frame, blend), blend);

    /// <summary>The ray as it passes an object that the bent ground has carried down. None for one behind the horizon, or only a speck.</summary>
    internal Ray? RayAt(Node thing, in Ray ray) => HorizonFrom(Node.WorldPosition) switch
    {
        null => ray,
        { } horizon when thing.WorldPosition.Z > horizon.Line || SizeOf(thing) < Speck => null,
        { } horizon => ray with { Origin = ray.Origin + new Vector3(0, horizon.DropAt(thing.WorldPosition.Z), 0) },
    };

    internal Horizon? HorizonFrom(Vector3 eye) => BendRadius > 0 ? new Horizon(eye, FlatUpTo, BendRadius) : null;

    /// <summary>The place of a square from -1 to 1 that fills the screen.</summary>
    internal Matrix4x4 Backdrop(long frame, float blend)
    {
        const float distance = 10;
        Vector2 half = HalfSize(blend) * (Perspective ? distance : 1);
        return Matrix4x4.CreateScale(half.X, half.Y, 1) * Matrix4x4.CreateTranslation(0, 0, distance) * Node.Drawn(frame, blend);
    }

    protected override void OnEnable() => Scene.TreeChanged();

    protected override void OnDisable() => Scene.TreeChanged();

    private Matrix4x4 Projection(in Matrix4x4 place, float blend)
    {
        Matrix4x4.Invert(place, out Matrix4x4 view);
        Vector2 half = HalfSize(blend);
        if (!Perspective)
        {
            // Depth is lost: flat things are seen wherever they are.
            return view * Matrix4x4.CreateScale(1 / half.X, 1 / half.Y, 0);
        }

        // Everything is divided by its distance, and what is nearer than one is cut off.
        Matrix4x4 lens = Matrix4x4.CreateScale(1 / half.X, 1 / half.Y, 1);
        lens.M34 = 1;
        lens.M43 = -2;
        lens.M44 = 0;
        return view * lens;
    }

    private Vector2 ToView(Vector3 world)
    {
        world.Y -= HorizonFrom(Node.WorldPosition)?.DropAt(world.Z) ?? 0;
        Vector4 seen = Vector4.Transform(new Vector4(world, 1), Projection(Node.World, 1));
        return new Vector2(seen.X, seen.Y) / seen.W;
    }

    private Vector3 FromView(Vector2 point, float distance)
    {
        Vector2 part = 2 * point / Screen.Size;
        Vector2 seen = new Vector2(part.X - 1, 1 - part.Y) * HalfSize(1);
        return new Vector3(Perspective ? seen * distance : seen, distance);
    }

    /// <summary>Half of what is seen, with perspective at a distance of one.</summary>
    private Vector2 HalfSize(float blend)
    {
        float height = _size.At(Now, blend) * (Perspective ? MathF.Tan(_fieldOfView.At(Now, blend) * MathF.PI / 360) : Screen.Size.Y / 2);
        return new Vector2(height * Screen.PixelWidth / Screen.PixelHeight, height);
    }

    private void SetAndReorder<T>(ref T field, T value)
    {
        field = value;
        if (Node is not null)
        {
            Scene.TreeChanged();
        }
    }
}
