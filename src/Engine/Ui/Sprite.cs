using System.Numerics;
using Engine.Drawing;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Templates;

namespace Engine.Ui;

/// <summary>
/// Shows a picture by its name; the empty name shows nothing, but children stay visible. A picture with
/// borders keeps its corners when it is stretched.
/// </summary>
public sealed class Sprite : Widget
{
    /// <summary>A pressed sprite sinks by this part of its thickness.</summary>
    private const float SunkPart = 0.7f;

    /// <summary>The part of its own light that a lit picture gains, out of 255.</summary>
    private const float Gain = 40;

    private static readonly Rgba Side = new(172, 168, 186);

    private string _picture = "";
    private Picture? _loose;
    private BlendedFloat _fill = new(1);
    private FillFrom _fillFrom;
    private bool _flip;
    private bool _additive;
    private bool _crop;
    private float _thickness;
    private Vector2 _shift;
    private Vector2 _zoom = Vector2.One;

    [NotCopied]
    private BlendedFloat _sunk;

    [NotCopied]
    private BlendedFloat _light;

    [Names(ContentKind.Picture)]
    public string Picture
    {
        get => _picture;
        set => Set(ref _picture, value);
    }

    /// <summary>One of the <see cref="LoosePictures"/>, shown in place of the named one for as long as it is set.</summary>
    public Picture? Loose
    {
        get => _loose;
        set
        {
            if (_loose != value)
            {
                ReleaseLoose();
                Set(ref _loose, value);
            }
        }
    }

    /// <summary>How much of the picture is shown, 0 to 1.</summary>
    public float Fill
    {
        get => _fill.Value;
        set => Set(ref _fill, Math.Clamp(value, 0, 1));
    }

    public FillFrom FillFrom
    {
        get => _fillFrom;
        set => Set(ref _fillFrom, value);
    }

    /// <summary>Left and right change places.</summary>
    public bool Flip
    {
        get => _flip;
        set => Set(ref _flip, value);
    }

    /// <summary>Shines: is added to what lies behind.</summary>
    public bool Additive
    {
        get => _additive;
        set => Set(ref _additive, value);
    }

    /// <summary>
    /// Keeps the picture's shape in a box of any other: what lies farthest from the pivot is cut off. For
    /// scenery that fills the screen.
    /// </summary>
    public bool Crop
    {
        get => _crop;
        set => Set(ref _crop, value);
    }

    /// <summary>
    /// Makes it stand out from what it lies on: the same picture, darker, is seen that far below it. A
    /// button sinks onto it.
    /// </summary>
    public float Thickness
    {
        get => _thickness;
        set => Set(ref _thickness, value);
    }

    /// <summary>Moves the picture alone: its box and its object's children stay.</summary>
    public Vector2 Shift
    {
        get => _shift;
        set => Set(ref _shift, value);
    }

    /// <summary>Then scales it about its object, in the same way.</summary>
    public Vector2 Zoom
    {
        get => _zoom;
        set => Set(ref _zoom, value);
    }

    /// <summary>How deep it is pressed, from 0 to 1.</summary>
    internal float Sunk
    {
        get => _sunk.Value;
        set => Set(ref _sunk, value);
    }

    /// <summary>How brightly it is lit, from 0 to 1.</summary>
    internal float Light
    {
        get => _light.Value;
        set => Set(ref _light, value);
    }

    /// <summary>The way down that comes with it.</summary>
    internal float SunkBy => SunkPart * _thickness * _sunk.Value;

    private Picture Shown => _loose ?? Scene.Services.Pictures.Find(_picture);

    /// <summary>It will be seen soon, and shouldn't be blurred then.</summary>
    public void CallPicture()
    {
        if (Shown.Page is { } page)
        {
            Scene.Services.Pages.Call(page);
        }
    }

    /// <summary>Keeps the size that the present picture has by itself.</summary>
    public void UseNativeSize()
    {
        Picture picture = Shown;
        Width = picture.Width;
        Height = picture.Height;
    }

    /// <summary>The picture's own size; with one side given, a picture without borders keeps its shape.</summary>
    protected override Vector2 Fit(float? width, float? height)
    {
        Picture picture = Shown;
        if (picture is { IsSliced: false, Width: > 0, Height: > 0 })
        {
            float scale = width / picture.Width ?? height / picture.Height ?? 1;
            return new Vector2(picture.Width, picture.Height) * scale;
        }

        return new Vector2(width ?? picture.Width, height ?? picture.Height);
    }

    protected override void Build(QuadList quads)
    {
        Picture picture = Shown;
        if (picture.Page is null || Width <= 0 || Height <= 0)
        {
            return;
        }

        float fill = Drawn(_fill);
        Span<Stretch> columns = stackalloc Stretch[3];
        Span<Stretch> rows = stackalloc Stretch[3];
        PictureAxis across = PictureAxis.Across(picture);
        PictureAxis up = PictureAxis.Up(picture);
        float left = _fillFrom == FillFrom.Right ? 1 - fill : 0;
        float right = _fillFrom == FillFrom.Left ? fill : 1;
        columns = _flip ? across.LayFlipped(columns, Width, left, right) : across.Lay(columns, Width, left, right);
        rows = up.Lay(rows, Height, _fillFrom == FillFrom.Top ? 1 - fill : 0, _fillFrom == FillFrom.Bottom ? fill : 1);
        var fullSize = new Vector2(across.FullSize, up.FullSize);
        if (_crop)
        {
            CutOff(columns, rows, fullSize);
        }

        if (_thickness > 0)
        {
            float depth = _thickness * (1 - (SunkPart * Drawn(_sunk)));
            Add(quads, picture, fullSize, columns, rows, -depth, Color.Times(Side));
        }

        Add(quads, picture, fullSize, columns, rows, 0, Color);
        if (Drawn(_light) is > 0 and float light)
        {
            byte gain = (byte)(Gain * light);
            Add(quads, picture, fullSize, columns, rows, 0, Color.Times(new Rgba(gain, gain, gain)), QuadLook.Additive);
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ReleaseLoose();
    }

    /// <summary>If another sprite still shows it, it stays on the graphics card.</summary>
    private void ReleaseLoose()
    {
        if (_loose?.Page is { } page && Node is not null)
        {
            Scene.Services.Pages.Release(Scene.Services.Pages.Add(page));
        }
    }

    private void CutOff(Span<Stretch> columns, Span<Stretch> rows, Vector2 fullSize)
    {
        Vector2 scale = new Vector2(Width, Height) / fullSize;
        Vector2 part = scale / Math.Max(scale.X, scale.Y);
        Vector2 start = (Vector2.One - part) * fullSize * new Vector2(Pivot.FromLeftTop().X, 1 - Pivot.FromLeftTop().Y);
        foreach (ref Stretch column in columns)
        {
            column = column.InPart(start.X, part.X);
        }

        foreach (ref Stretch row in rows)
        {
            row = row.InPart(start.Y, part.Y);
        }
    }

    private void Add(QuadList quads, Picture picture, Vector2 fullSize, ReadOnlySpan<Stretch> columns, ReadOnlySpan<Stretch> rows, float height, Rgba color, QuadLook look = QuadLook.Picture)
    {
        PageArea area = picture.Area;
        var corner = new Vector2(area.X, area.Y + area.Height);
        Vector2 scale = new Vector2(area.Width, -area.Height) / fullSize;
        var pageSize = new Vector2(picture.Page!.Width, picture.Page.Height);
        ushort page = Scene.Services.Pages.Add(picture.Page);
        Vector2 min = Min + _shift;
        foreach (Stretch y in rows)
        {
            foreach (Stretch x in columns)
            {
                if (x.IsEmpty || y.IsEmpty)
                {
                    continue;
                }

                ref Quad quad = ref quads.Add();
                quad.Min = (min + new Vector2(x.From, y.From + height)) * _zoom;
                quad.Max = (min + new Vector2(x.To, y.To + height)) * _zoom;
                quad.UvMin = (corner + (scale * new Vector2(x.PictureFrom, y.PictureTo))) / pageSize;
                quad.UvMax = (corner + (scale * new Vector2(x.PictureTo, y.PictureFrom))) / pageSize;
                quad.Top = quad.Bottom = color with { A = 255 };
                quad.Page = page;
                quad.Look = look | (_additive ? QuadLook.Additive : QuadLook.Picture) | (Grey ? QuadLook.Grey : QuadLook.Picture);
            }
        }
    }
}
