using System.Numerics;
using Engine.Drawing;
using Engine.Pictures;
using Engine.Templates;

namespace Engine.Ui;

/// <summary>
/// Shows a picture by its name; the empty name shows nothing, but children stay visible. A picture with
/// borders keeps its corners when it is stretched.
/// </summary>
public sealed class Sprite : Widget
{
    private string _picture = "";
    private BlendedFloat _fill = new(1);
    private FillFrom _fillFrom;
    private bool _flip;
    private bool _additive;

    [Names(ContentKind.Picture)]
    public string Picture
    {
        get => _picture;
        set => Set(ref _picture, value);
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

    private Picture Shown => Scene.Services.Pictures.Find(_picture);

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

        PictureBorder border = picture.Border;
        Span<Stretch> columns = stackalloc Stretch[3];
        Span<Stretch> rows = stackalloc Stretch[3];
        Stretch.Slice(columns, Width, picture.Width, border.Left, border.Right);
        Stretch.Slice(rows, Height, picture.Height, border.Bottom, border.Top);
        ushort page = Scene.Services.Pages.Add(picture.Page);
        float fill = Drawn(_fill);
        foreach (Stretch row in rows)
        {
            Stretch y = _fillFrom switch
            {
                FillFrom.Bottom => row.Between(0, Height * fill),
                FillFrom.Top => row.Between(Height * (1 - fill), Height),
                _ => row,
            };
            foreach (Stretch column in columns)
            {
                Stretch x = _flip ? column.Mirrored(Width) : column;
                x = _fillFrom switch
                {
                    FillFrom.Left => x.Between(0, Width * fill),
                    FillFrom.Right => x.Between(Width * (1 - fill), Width),
                    _ => x,
                };
                if (!x.IsEmpty && !y.IsEmpty)
                {
                    Add(quads, picture, page, x, y);
                }
            }
        }
    }

    private void Add(QuadList quads, Picture picture, ushort page, in Stretch x, in Stretch y)
    {
        PixelArea area = picture.Area;
        var corner = new Vector2(area.X, area.Y + area.Height);
        Vector2 scale = new Vector2(area.Width, -area.Height) / new Vector2(picture.Width, picture.Height);
        var pageSize = new Vector2(picture.Page!.Width, picture.Page.Height);
        ref Quad quad = ref quads.Add();
        quad.Min = Min + new Vector2(x.From, y.From);
        quad.Max = Min + new Vector2(x.To, y.To);
        quad.UvMin = (corner + (scale * new Vector2(x.PictureFrom, y.PictureTo))) / pageSize;
        quad.UvMax = (corner + (scale * new Vector2(x.PictureTo, y.PictureFrom))) / pageSize;
        quad.Top = quad.Bottom = Color with { A = 255 };
        quad.Page = page;
        quad.Look = (_additive ? QuadLook.Additive : QuadLook.Picture) | (Grey ? QuadLook.Grey : QuadLook.Picture);
    }
}
