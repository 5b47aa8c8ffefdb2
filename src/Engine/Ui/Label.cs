using System.Numerics;
using Engine.Drawing;
using Engine.Text;

namespace Engine.Ui;

/// <summary>Text in a box, in any of the game's languages.</summary>
public sealed class Label : Widget
{
    private string _text = "";
    private string _key = "";
    private bool _markup = true;
    private int _shown = -1;
    private float _fontSize = 24;
    private float _spacingX;
    private float _spacingY;
    private LabelOverflow _overflow;
    private TextAlignment _alignment;
    private bool _applyGradient;
    private Rgba _gradientTop = Rgba.White;
    private Rgba _gradientBottom = Rgba.White;
    private LabelEffect _effectStyle;
    private Rgba _effectColor = Rgba.Black;
    private Vector2 _effectDistance = Vector2.One;
    private Rgba _shadowColor = Rgba.Clear;
    private Vector2 _shadowDistance = new(0, -3);
    private float _shadowSoftness = 3;

    /// <summary>What the label says. Setting it lets go of the <see cref="Key"/>.</summary>
    public string Text
    {
        get => _text;
        set
        {
            _key = "";
            Set(ref _text, value);
        }
    }

    /// <summary>Names a text of the game; the label follows the language from then on.</summary>
    public string Key
    {
        get => _key;
        set => Set(ref _key, value);
    }

    /// <summary>Off for what players wrote themselves: marks like "[ff0000]" are then shown as they stand.</summary>
    public bool Markup
    {
        get => _markup;
        set => Set(ref _markup, value);
    }

    /// <summary>How many characters are shown, marks included, while all take their places; below zero, all.</summary>
    public int Shown
    {
        get => _shown;
        set => Set(ref _shown, value);
    }

    public float FontSize
    {
        get => _fontSize;
        set => Set(ref _fontSize, value);
    }

    /// <summary>Added between letters.</summary>
    public float SpacingX
    {
        get => _spacingX;
        set => Set(ref _spacingX, value);
    }

    /// <summary>Added between lines.</summary>
    public float SpacingY
    {
        get => _spacingY;
        set => Set(ref _spacingY, value);
    }

    public LabelOverflow Overflow
    {
        get => _overflow;
        set => Set(ref _overflow, value);
    }

    public TextAlignment Alignment
    {
        get => _alignment;
        set => Set(ref _alignment, value);
    }

    public bool ApplyGradient
    {
        get => _applyGradient;
        set => Set(ref _applyGradient, value);
    }

    public Rgba GradientTop
    {
        get => _gradientTop;
        set => Set(ref _gradientTop, value);
    }

    public Rgba GradientBottom
    {
        get => _gradientBottom;
        set => Set(ref _gradientBottom, value);
    }

    public LabelEffect EffectStyle
    {
        get => _effectStyle;
        set => Set(ref _effectStyle, value);
    }

    public Rgba EffectColor
    {
        get => _effectColor;
        set => Set(ref _effectColor, value);
    }

    public Vector2 EffectDistance
    {
        get => _effectDistance;
        set => Set(ref _effectDistance, value);
    }

    /// <summary>A soft shadow below letters and outline; clear for none.</summary>
    public Rgba ShadowColor
    {
        get => _shadowColor;
        set => Set(ref _shadowColor, value);
    }

    /// <summary>Where the soft shadow falls: x to the right, y up.</summary>
    public Vector2 ShadowDistance
    {
        get => _shadowDistance;
        set => Set(ref _shadowDistance, value);
    }

    public float ShadowSoftness
    {
        get => _shadowSoftness;
        set => Set(ref _shadowSoftness, value);
    }

    protected override void Build(QuadList quads)
    {
    }
}
