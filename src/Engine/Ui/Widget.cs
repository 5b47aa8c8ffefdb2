using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Something flat that can be seen. It describes itself as quads, once for each change; where they are
/// drawn, and in which order, is the renderer's business.
/// </summary>
public abstract class Widget : Component
{
    [NotCopied]
    private readonly QuadList _quads = new();

    [NotCopied]
    private bool _quadsKnown;

    private int _depth;
    private float _width = 100;
    private float _height = 100;
    private Pivot _pivot = Pivot.Center;
    private Rgba _color = Rgba.White;

    /// <summary>Higher is in front, within the same panel.</summary>
    public int Depth
    {
        get => _depth;
        set
        {
            if (_depth != value)
            {
                _depth = value;
                DepthChanged();
            }
        }
    }

    public float Width
    {
        get => _width;
        set => Set(ref _width, value);
    }

    public float Height
    {
        get => _height;
        set => Set(ref _height, value);
    }

    public Pivot Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>Tint; its alpha is <see cref="Alpha"/>, which the children inherit.</summary>
    public Rgba Color
    {
        get => _color;
        set => Set(ref _color, value);
    }

    public float Alpha
    {
        get => _color.A / 255f;
        set => Color = _color.WithAlpha(value);
    }

    /// <summary>Left bottom corner, seen from the object.</summary>
    public Vector2 Min => new(-Width * ((int)Pivot % 3) / 2f, -Height * (2 - ((int)Pivot / 3)) / 2f);

    /// <summary>Right top corner, seen from the object.</summary>
    public Vector2 Max => Min + new Vector2(Width, Height);

    /// <summary>The quads, without the tint's alpha: it comes with the alpha of the parents.</summary>
    public QuadList Quads
    {
        get
        {
            if (!_quadsKnown)
            {
                _quadsKnown = true;
                _quads.Clear();
                Build(_quads);
            }

            return _quads;
        }
    }

    /// <summary>Writes the quads for the present fields.</summary>
    protected abstract void Build(QuadList quads);

    /// <summary>To be called by whoever changes what <see cref="Build"/> reads.</summary>
    protected void Changed() => _quadsKnown = false;

    protected void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Changed();
        }
    }

    protected override void OnEnable() => DepthChanged();

    protected override void OnDisable() => DepthChanged();

    private void DepthChanged()
    {
        if (Node is not null)
        {
            Scene.TreeChanged();
        }
    }
}
