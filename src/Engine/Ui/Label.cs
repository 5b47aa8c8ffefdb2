using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Scenes;
using Engine.Templates;
using Engine.Text;
using Foundation;

namespace Engine.Ui;

/// <summary>Text in a box, in any of the game's languages.</summary>
public sealed partial class Label : Widget
{
    [NotCopied]
    private readonly TextLayout _layout = new();

    /// <summary>The version of the texts for which <see cref="_layout"/> holds the letters.</summary>
    [NotCopied]
    private int _shapedVersion = -1;

    private char[] _characters = [];
    private int _length;

    /// <summary>The characters as a string, once somebody asked for it.</summary>
    private string? _text = "";
    private string _key = "";
    private object?[] _values = [];

    private bool _markup = true;
    private bool _evenDigits;
    private bool _capitals;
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
        get
        {
            ReadKey();
            return _text ??= new string(_characters, 0, _length);
        }

        set
        {
            _key = "";
            Take(value);
            _text = value;
        }
    }

    /// <summary>Names a text of the game; the label follows the language from then on.</summary>
    [Names(ContentKind.Text)]
    public string Key
    {
        get => _key;
        set => SetKey(value);
    }

    /// <summary>Off for what players wrote themselves: marks like "[ff0000]" are then shown as they stand.</summary>
    public bool Markup
    {
        get => _markup;
        set => SetText(ref _markup, value);
    }

    /// <summary>Gives all digits the same room, so that a number that counts stands still.</summary>
    public bool EvenDigits
    {
        get => _evenDigits;
        set => SetText(ref _evenDigits, value);
    }

    /// <summary>Draws small letters as capitals. The <see cref="Text"/> stays as it is written.</summary>
    public bool Capitals
    {
        get => _capitals;
        set => SetText(ref _capitals, value);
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
        set => SetText(ref _overflow, value);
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

    /// <summary>How wide the edge is, or how far the shadow falls: to the right, and down.</summary>
    public Vector2 EffectDistance
    {
        get => _effectDistance;
        set => Set(ref _effectDistance, value);
    }

    /// <summary>A soft shadow below letters and edge; clear for none.</summary>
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

    private FontTable Fonts => Scene.Services.Fonts;

    /// <summary>Says a text of the game with values in place of "{0}", "{1}" and so on, in every language.</summary>
    public void SetKey(string key, params object?[] values)
    {
        _key = key;
        _values = values;
        Take(key);
        _text = null;
        _shapedVersion = -1;
    }

    /// <summary>
    /// For what changes often: <c>label.Write($"{minutes:D2}:{seconds:D2}")</c> makes no garbage, and saying
    /// the same again costs nothing.
    /// </summary>
    public void Write(ref DefaultInterpolatedStringHandler text)
    {
        Write(text.Text);
        text.Clear();
    }

    public void Write(ReadOnlySpan<char> text)
    {
        _key = "";
        Take(text);
    }

    /// <summary>How the text that the key names, or else the present one, fits in a language.</summary>
    public LabelFit FitIn(string language)
    {
        string text = _key.Length > 0 ? Scene.Services.Texts.Get(_key, language) : Text;
        var layout = new TextLayout();
        layout.SetLetters(Fonts.Shaper.Shape(text, _markup, Fonts.FacesOf(language), _evenDigits, _capitals));
        layout.Arrange(Style, SetSize.Width, SetSize.Height);
        return new LabelFit(layout.Scale, layout.Cut);
    }

    protected override Vector2 Fit(float? width, float? height)
    {
        Arrange(width, height);
        return new Vector2(width ?? _layout.Size.X, height ?? _layout.Size.Y);
    }

    private TextStyle Style => new(FontSize, SpacingX, SpacingY, Overflow, Balanced: Column == 1);

    private void Take(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(_characters.AsSpan(0, _length)))
        {
            return;
        }

        if (_characters.Length < text.Length)
        {
            _characters = new char[Math.Max(text.Length, 16)];
        }

        text.CopyTo(_characters);
        _length = text.Length;
        _text = null;
        _shapedVersion = -1;
        Changed();
    }

    private void SetText<T>(ref T field, T value)
    {
        Set(ref field, value);
        _shapedVersion = -1;
    }

    /// <summary>Brings the characters up to date with the language.</summary>
    private void ReadKey()
    {
        if (_key.Length > 0 && Node is not null && _shapedVersion != Scene.Services.Texts.Version)
        {
            Texts texts = Scene.Services.Texts;
            Take(_values.Length > 0 ? texts.Format(_key, _values) : texts.Get(_key));
        }
    }

    private void Arrange(float? width, float? height)
    {
        Texts texts = Scene.Services.Texts;
        float? room = _overflow == LabelOverflow.Shorten ? SetSize.Width : null;
        if (_shapedVersion != texts.Version || _shortenedFor != room)
        {
            ReadKey();
            _layout.SetLetters(_overflow == LabelOverflow.Shorten ? Shortened(room) : Shape(_characters.AsSpan(0, _length)));
            _shapedVersion = texts.Version;
            _shortenedFor = room;
        }

        _layout.Arrange(Style, width, height);
    }

    private ReadOnlySpan<Letter> Shape(scoped ReadOnlySpan<char> text) =>
        Fonts.Shaper.Shape(text, _markup, Fonts.FacesOf(Scene.Services.Texts.Language), _evenDigits, _capitals);
}
