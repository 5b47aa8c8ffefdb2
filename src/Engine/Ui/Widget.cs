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

    [NotCopied]
    private int _looks;

    [NotCopied]
    private float _blend = 1;

    [NotCopied]
    private long _blendedTick = -1;

    private int _depth;
    private float? _width;
    private float? _height;
    private Pivot _pivot = Pivot.Center;
    private Rgba _color = Rgba.White;
    private bool _grey;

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
        get => _width ?? Fit(_width, _height).X;
        set => Set(ref _width, value);
    }

    public float Height
    {
        get => _height ?? Fit(_width, _height).Y;
        set => Set(ref _height, value);
    }

    /// <summary>The sides that somebody has set.</summary>
    protected (float? Width, float? Height) SetSize => (_width, _height);

    public Pivot Pivot
    {
        get => _pivot;
        set => Set(ref _pivot, value);
    }

    /// <summary>Tint; its alpha is <see cref="Alpha"/>, which the children inherit.</summary>
    public Rgba Color
    {
        get => _color;
        set
        {
            // Fading alone leaves the quads as they are.
            if (_color.WithAlpha(1) != value.WithAlpha(1))
            {
                Changed();
            }

            _color = value;
        }
    }

    public float Alpha
    {
        get => _color.A / 255f;
        set => Color = _color.WithAlpha(value);
    }

    /// <summary>Without colour, as for what is switched off.</summary>
    public bool Grey
    {
        get => _grey;
        set => Set(ref _grey, value);
    }

    /// <summary>Left bottom corner, seen from the object.</summary>
    public Vector2 Min
    {
        get
        {
            Vector2 pivot = Pivot.FromLeftTop();
            return new Vector2(-pivot.X * Width, (pivot.Y - 1) * Height);
        }
    }

    /// <summary>Right top corner, seen from the object.</summary>
    public Vector2 Max => Min + new Vector2(Width, Height);

    /// <summary>The quads, without the tint's alpha: it comes with the alpha of the parents.</summary>
    public QuadList Quads => QuadsAt(1);

    /// <summary>The quads <paramref name="blend"/> of the way from the last tick to the present one.</summary>
    internal QuadList QuadsAt(float blend)
    {
        if (_blendedTick != Scene.Clock.Tick || Node.Jumped)
        {
            blend = 1;
        }

        if (!_quadsKnown || _blend != blend || _looks != Scene.Looks)
        {
            _quadsKnown = true;
            _looks = Scene.Looks;
            _blend = blend;
            _quads.Clear();
            Build(_quads);
        }

        return _quads;
    }

    /// <summary>The size when one side or both were never set.</summary>
    protected virtual Vector2 Fit(float? width, float? height) => new(width ?? 100, height ?? 100);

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

    /// <summary>For a field that is drawn smoothly between ticks; <see cref="Build"/> reads it with <see cref="Drawn"/>.</summary>
    protected void Set(ref BlendedFloat field, float value)
    {
        long tick = Node is null ? -1 : Scene.Clock.Tick;
        if (field.Set(value, tick))
        {
            _blendedTick = tick;
            Changed();
        }
    }

    /// <summary>The moment for which <see cref="Build"/> writes: 0 is the last tick, 1 the present one.</summary>
    protected float Blend => _blend;

    /// <summary>For parts that move by themselves: until the next tick the quads are written anew for each picture.</summary>
    protected void Moved()
    {
        _blendedTick = Scene.Clock.Tick;
        Changed();
    }

    protected float Drawn(in BlendedFloat field) => field.At(_blendedTick, _blend);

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
