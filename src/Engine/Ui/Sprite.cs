using Engine.Drawing;
using Engine.Templates;

namespace Engine.Ui;

/// <summary>Shows a picture by its name; the empty name shows nothing, but children stay visible.</summary>
public class Sprite : Widget
{
    private string _picture = "";
    private float _fill = 1;
    private FillFrom _fillFrom;
    private bool _flip;
    private bool _additive;
    private bool _grey;

    [Names(ContentKind.Picture)]
    public string Picture
    {
        get => _picture;
        set => Set(ref _picture, value);
    }

    /// <summary>How much of the picture is shown, 0 to 1.</summary>
    public float Fill
    {
        get => _fill;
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

    /// <summary>Without colour, as for what is switched off.</summary>
    public bool Grey
    {
        get => _grey;
        set => Set(ref _grey, value);
    }

    /// <summary>Takes the picture's own size.</summary>
    public void UseNativeSize()
    {
    }

    protected override void Build(QuadList quads)
    {
    }
}
