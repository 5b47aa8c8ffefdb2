using System.Numerics;
using Engine.Cameras;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Touch;

/// <summary>
/// All colliders that cameras show, in the order in which a finger meets them. Where nothing is in space,
/// what is drawn in front is in front: by panel, by widget, by place in the tree. With perspective, what
/// is nearer is in front.
/// </summary>
internal sealed class TouchMap(Scene scene)
{
    private const int NoClip = -1;

    /// <summary>Where to try a collider, in parts of its size from its middle; the middle first.</summary>
    private static readonly Vector2[] Places =
    [
        Vector2.Zero,
        .. from y in (float[])[-0.45f, -0.25f, 0, 0.25f, 0.45f]
           from x in (float[])[-0.45f, -0.25f, 0, 0.25f, 0.45f]
           select new Vector2(x, y),
    ];

    private readonly CameraList _cameras = new(scene);
    private readonly List<Entry> _entries = [];
    private readonly List<Clip> _clips = [];
    private readonly List<Widget> _widgets = [];

    /// <summary>All that would answer a finger if it could reach them.</summary>
    public IEnumerable<Node> Targets => _entries.Select(entry => entry.Collider.Node).Where(node => node.Get<ITouchTarget>() is not null);

    /// <summary>Has to be called before questions are asked, since objects come and go and change their depth.</summary>
    public void Refresh()
    {
        _entries.Clear();
        _clips.Clear();
        _cameras.Refresh();
        for (int i = 0; i < _cameras.Count; i++)
        {
            Node top = _cameras[i].Top;
            if (top.ActiveInTree)
            {
                Panel? panel = top.Parent?.GetAbove<Panel>();
                Collect(top, i, panel is { Running: true } ? panel.Depth : 0, NoClip);
            }
        }
    }

    /// <summary>What a finger at a point of the screen reaches.</summary>
    public TouchHit? Find(Vector2 point)
    {
        Entry? best = null;
        float bestDistance = 0;
        Ray ray = default;
        int camera = -1;
        for (int i = _entries.Count - 1; i >= 0; i--)
        {
            Entry entry = _entries[i];
            if (entry.Camera != camera)
            {
                if (best is not null || (camera >= 0 && _cameras[camera].Background.A == 255))
                {
                    break;
                }

                camera = entry.Camera;
                ray = _cameras[camera].RayThrough(point);
            }

            if (_cameras[camera].RayAt(entry.Collider.Node, ray) is { } bent && entry.Collider.Meets(bent, out float distance) && !IsCut(entry.Clip, ray)
                && (best is not { } other || IsInFront(entry, distance, other, bestDistance)))
            {
                best = entry;
                bestDistance = distance;
            }
        }

        return best is { } found ? new TouchHit(found.Collider, _cameras[found.Camera]) : null;
    }

    /// <summary>Whether and where a finger could press an object, or what is in the way.</summary>
    public Reach ReachOf(Node node)
    {
        if (!node.ActiveInTree)
        {
            return Reach.No("it is hidden");
        }

        if (node.Get<BoxCollider>() is not { Running: true } collider || node.Get<ITouchTarget>() is Component { Running: false })
        {
            return Reach.No("it is switched off");
        }

        int index = _entries.FindIndex(entry => entry.Collider == collider);
        if (index < 0)
        {
            return Reach.No("no camera shows it");
        }

        string? obstacle = null;
        foreach (Vector2 place in Places)
        {
            Vector2 local = collider.Center + (collider.Size * place);
            Vector2 point = _cameras[_entries[index].Camera].ToScreen(node.ToWorld(new Vector3(local, 0)));
            DesignScreen screen = scene.Services.Screen;
            if (point.X < 0 || point.Y < 0 || point.X >= screen.Width || point.Y >= screen.Height)
            {
                obstacle ??= "it lies outside of the screen";
                continue;
            }

            TouchHit? hit = Find(point);
            if (hit?.Collider == collider)
            {
                return Reach.Yes(point);
            }

            obstacle ??= hit is { } other ? $"{other.Collider.Node} lies in front of it" : "it is cut off by its panel";
        }

        return Reach.No(obstacle!);
    }

    private static bool Shows(Panel panel, in Ray ray)
    {
        ray.Meets(panel.Node.World, out Vector2 point, out _);
        Vector2 fromCenter = Vector2.Abs(point - panel.ClipCenter) * 2;
        return fromCenter.X <= panel.ClipSize.X && fromCenter.Y <= panel.ClipSize.Y;
    }

    private bool IsCut(int clip, in Ray ray)
    {
        for (; clip != NoClip; clip = _clips[clip].Outer)
        {
            if (!Shows(_clips[clip].Panel, ray))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Entries are compared from the last to the first, so equal ones stay behind.</summary>
    private bool IsInFront(Entry entry, float distance, Entry other, float otherDistance)
    {
        if (_cameras[entry.Camera].Perspective)
        {
            return distance < otherDistance;
        }

        return entry.PanelDepth != other.PanelDepth ? entry.PanelDepth > other.PanelDepth : entry.Depth > other.Depth;
    }

    private void Collect(Node node, int camera, int panelDepth, int clip)
    {
        if (node.Get<Panel>() is { Running: true } panel)
        {
            panelDepth = panel.Depth;
            if (panel.Clip)
            {
                _clips.Add(new Clip(panel, clip));
                clip = _clips.Count - 1;
            }
        }

        if (node.Get<BoxCollider>() is { Running: true } collider)
        {
            _entries.Add(new Entry(collider, camera, panelDepth, DepthOf(node), clip));
        }

        foreach (Node child in node.Children)
        {
            if (child.Active && child.Get<Entrance>() is not { Leaves: true } && !_cameras.IsTop(child))
            {
                Collect(child, camera, panelDepth, clip);
            }
        }
    }

    /// <summary>A collider lies where its object's widget lies, or else where the hindmost widget below it does.</summary>
    private int DepthOf(Node node)
    {
        if (node.Get<Widget>() is { } own)
        {
            return own.Depth;
        }

        _widgets.Clear();
        node.CollectBelow(_widgets);
        int depth = int.MaxValue;
        foreach (Widget widget in _widgets)
        {
            depth = Math.Min(depth, widget.Depth);
        }

        return _widgets.Count == 0 ? 0 : depth;
    }

    private readonly record struct Entry(BoxCollider Collider, int Camera, int PanelDepth, int Depth, int Clip);

    private readonly record struct Clip(Panel Panel, int Outer);
}
