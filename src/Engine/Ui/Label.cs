using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Scenes;
using Engine.Templates;
using Engine.Text;

namespace Engine.Ui;

/// <summary>Text in a box, in any of the game's languages.</summary>
public sealed class Label : Widget
{
    /// <summary>Where a gradient begins, above the line on which letters stand, in ems: at the top of capitals.</summary>
    private const float GradientHeight = 0.72f;

    /// <summary>How much more room than the ink a letter needs so that its rim can be smooth on any screen, in units.</summary>
    private const float Rim = 1.5f;

    private const float ThickOutline = 1.5f;

    /// <summary>In ems.</summary>
    private const float WidestEdge = GlyphField.Reach * 0.85f;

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
        layout.SetLetters(Fonts.Shaper.Shape(text, _markup, Fonts.FacesOf(language)));
        layout.Arrange(Style, SetSize.Width, SetSize.Height);
        return new LabelFit(layout.Scale, layout.Cut);
    }

    /// <summary>Where a character begins: on the line on which letters stand, seen from the object.</summary>
    internal Vector2 PlaceOf(int character) => Walk(character, float.PositiveInfinity).Place;

    /// <summary>The character that begins nearest to a point of the first line.</summary>
    internal int CharacterAt(float x) => Walk(int.MaxValue, x).Character;

    protected override Vector2 Fit(float? width, float? height)
    {
        Arrange(width, height);
        return new Vector2(width ?? _layout.Size.X, height ?? _layout.Size.Y);
    }

    protected override void Build(QuadList quads)
    {
        Vector2 min = Min;
        Vector2 max = Max;
        Arrange(max.X - min.X, max.Y - min.Y);
        float wider = EffectStyle switch
        {
            LabelEffect.Outline => (EffectDistance.X + EffectDistance.Y) / 2,
            LabelEffect.Outline8 => (EffectDistance.X + EffectDistance.Y) / 2 * ThickOutline,
            _ => 0,
        };
        if (ShadowColor.A > 0)
        {
            Print(quads, min, max, new LetterLook(ShadowDistance, wider, ShadowSoftness, ShadowColor));
        }

        if (EffectStyle != LabelEffect.None)
        {
            Vector2 moved = EffectStyle == LabelEffect.Shadow ? EffectDistance * new Vector2(1, -1) : Vector2.Zero;
            Print(quads, min, max, new LetterLook(moved, wider, 0, EffectColor));
        }

        Print(quads, min, max, default);
    }

    private TextStyle Style => new(FontSize, SpacingX, SpacingY, Overflow, Balanced: Column == 1);

    /// <summary>0 at the left, 1 in the middle, 2 at the right.</summary>
    private int Column => Alignment == TextAlignment.Automatic ? (int)Pivot % 3 : (int)Alignment - 1;

    /// <summary>0 at the top, 1 in the middle, 2 at the bottom.</summary>
    private int Row => (int)Pivot / 3;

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
        if (_shapedVersion != texts.Version)
        {
            ReadKey();
            _layout.SetLetters(Fonts.Shaper.Shape(_characters.AsSpan(0, _length), _markup, Fonts.FacesOf(texts.Language)));
            _shapedVersion = texts.Version;
        }

        _layout.Arrange(Style, width, height);
    }

    /// <summary>Goes along the letters until a character or a place is reached.</summary>
    private (int Character, Vector2 Place) Walk(int character, float x)
    {
        Vector2 min = Min;
        Vector2 max = Max;
        Arrange(max.X - min.X, max.Y - min.Y);
        int line = 0;
        Vector2 at = StartOf(0, min, max);
        for (int i = 0; i < _layout.Letters.Length; i++)
        {
            if (line + 1 < _layout.Lines.Count && i == _layout.Lines[line + 1].First)
            {
                at = StartOf(++line, min, max);
            }

            Letter letter = _layout.Letters[i];
            float width = WidthOf(letter);
            if (letter.Character >= character || at.X + (width / 2) > x)
            {
                return (letter.Character, at);
            }

            at.X += width;
        }

        return (_length, at);
    }

    private void Print(QuadList quads, Vector2 min, Vector2 max, in LetterLook look)
    {
        float size = FontSize * _layout.Scale;
        for (int i = 0; i < _layout.Lines.Count; i++)
        {
            LineOfText line = _layout.Lines[i];
            Vector2 at = StartOf(i, min, max) + (look.Moved * _layout.Scale);
            foreach (ref Letter letter in _layout.Letters[line.First..line.End])
            {
                if (_shown < 0 || letter.Character < _shown)
                {
                    Print(quads, look, ref letter, at + (letter.Offset * size), size);
                }

                at.X += WidthOf(letter);
            }
        }
    }

    /// <summary>Where the first letter of a line stands.</summary>
    private Vector2 StartOf(int line, Vector2 min, Vector2 max)
    {
        float scale = _layout.Scale;
        Vector2 free = max - min - new Vector2(_layout.Lines[line].Width * scale, _layout.Size.Y);
        float down = (FontSize * (1 - TextLayout.Baseline)) + (line * _layout.Pitch);
        return new Vector2(min.X + (free.X * Column / 2), max.Y - (free.Y * Row / 2) - (down * scale));
    }

    private float WidthOf(in Letter letter) =>
        ((letter.Advance * FontSize) + (letter.End == LetterEnd.Joined ? 0 : SpacingX)) * _layout.Scale;

    private void Print(QuadList quads, in LetterLook look, ref Letter letter, Vector2 at, float size)
    {
        if (letter.End == LetterEnd.Blank)
        {
            return;
        }

        if (letter.Face is null)
        {
            PrintBlock(quads, look, letter, at, size);
            return;
        }

        letter.Place ??= Fonts.Pages.Find(letter.Face, letter.Glyph, Scene.Services);
        if (letter.Place == GlyphPlace.Blank)
        {
            return;
        }

        // All lengths of the field are in ems of the full size: an edge shrinks with its letters. Nothing may
        // reach further than the field, or the letter would show as a box.
        float wider = Math.Min(look.Wider / FontSize, WidestEdge);
        float softness = Math.Min(look.Softness / FontSize, (GlyphField.Reach - wider) * 1.8f);
        ref Quad quad = ref quads.Add();
        letter.Place.Write(ref quad, at, size, Math.Min(wider + (softness / 2) + (Rim / size), GlyphField.Reach));
        quad.Edge = GlyphField.Edge - (wider * GlyphField.Slope);
        quad.Softness = softness * GlyphField.Slope;
        quad.Look |= Grey ? QuadLook.Grey : QuadLook.Picture;
        quad.Top = look.Color ?? InkAt((quad.Max.Y - at.Y) / size, letter);
        quad.Bottom = look.Color ?? InkAt((quad.Min.Y - at.Y) / size, letter);
    }

    private void PrintBlock(QuadList quads, in LetterLook look, in Letter letter, Vector2 at, float size)
    {
        float width = letter.Advance * size;
        ref Quad quad = ref quads.Add();
        quad.Min = at + new Vector2(width * 0.1f, 0);
        quad.Max = at + new Vector2(width * 0.9f, width);
        quad.Look = QuadLook.Plain;
        quad.Top = quad.Bottom = look.Color ?? InkAt(0, letter);
    }

    /// <summary>The colour of a letter at a height above its line, in ems.</summary>
    private Rgba InkAt(float height, in Letter letter)
    {
        Rgba color = letter.Color ?? Color with { A = 255 };
        return ApplyGradient ? Rgba.Lerp(GradientBottom, GradientTop, Math.Clamp(height / GradientHeight, 0, 1)).Times(color) : color;
    }
}
