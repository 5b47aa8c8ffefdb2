using System.Numerics;
using Engine.Cameras;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Holds the widgets below it together: they lie as deep as their panel, fade with it and can be cut off
/// at its edges.
/// </summary>
public sealed class Panel : Component
{
    private int _depth;
    private BlendedFloat _clipX;
    private BlendedFloat _clipY;

    /// <summary>Higher is in front; it decides before the depth of widgets.</summary>
    public int Depth
    {
        get => _depth;
        set
        {
            if (_depth != value)
            {
                _depth = value;
                TreeChanged();
            }
        }
    }

    public float Alpha { get; set; } = 1;

    /// <summary>On bent ground, with a depth above 0: the part of the way to the horizon at which it has dwindled to nothing.</summary>
    public float Sight { get; set; } = 1;

    /// <summary>Cuts off what lies outside of the clip rectangle.</summary>
    public bool Clip { get; set; }

    public Vector2 ClipSize { get; set; }

    /// <summary>Middle of the clip rectangle, seen from the object; scrolling moves it against the object.</summary>
    public Vector2 ClipCenter
    {
        get => new(_clipX.Value, _clipY.Value);
        set
        {
            long tick = Node is null ? -1 : Scene.Clock.Tick;
            _clipX.Set(value.X, tick);
            _clipY.Set(value.Y, tick);
        }
    }

    /// <summary>The four planes through the edges of the clip rectangle; what is shown lies on their inner side.</summary>
    internal void WriteEdges(Span<Plane> edges, long frame, float blend)
    {
        var space = new FlatSpace(Node.Drawn(frame, blend));
        long tick = Scene.Clock.Tick;
        float moved = Node.Jumped ? 1 : blend;
        Vector2 center = new(_clipX.At(tick, moved), _clipY.At(tick, moved));
        Vector2 min = center - (ClipSize / 2);
        Vector2 max = center + (ClipSize / 2);
        edges[0] = new Plane(space.X.Normal, space.X.D - min.X);
        edges[1] = new Plane(-space.X.Normal, max.X - space.X.D);
        edges[2] = new Plane(space.Y.Normal, space.Y.D - min.Y);
        edges[3] = new Plane(-space.Y.Normal, max.Y - space.Y.D);
    }

    protected override void OnEnable() => TreeChanged();

    protected override void OnDisable() => TreeChanged();

    private void TreeChanged()
    {
        if (Node is not null)
        {
            Scene.TreeChanged();
        }
    }
}
