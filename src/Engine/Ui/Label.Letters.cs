using System.Numerics;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Text;

namespace Engine.Ui;

/// <content>Where the letters stand, and what they look like.</content>
public sealed partial class Label
{
    /// <summary>Where a gradient begins, above the line on which letters stand, in ems: at the top of capitals.</summary>
    private const float GradientHeight = 0.72f;

    /// <summary>How much more room than the ink a letter needs so that its rim can be smooth on any screen, in units.</summary>
    private const float Rim = 1.5f;

    private const float ThickOutline = 1.5f;

    /// <summary>In ems.</summary>
    private const float WidestEdge = GlyphField.Reach * 0.85f;

    /// <summary>Where a character begins: on the line on which letters stand, seen from the object.</summary>
    internal Vector2 PlaceOf(int character) => Walk(character, float.PositiveInfinity).Place;

    /// <summary>The character that begins nearest to a point of the first line.</summary>
    internal int CharacterAt(float x) => Walk(int.MaxValue, x).Character;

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

    /// <summary>0 at the left, 1 in the middle, 2 at the right.</summary>
    private int Column => Alignment == TextAlignment.Automatic ? (int)Pivot % 3 : (int)Alignment - 1;

    /// <summary>0 at the top, 1 in the middle, 2 at the bottom.</summary>
    private int Row => (int)Pivot / 3;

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
                line++;
                at = StartOf(line, min, max);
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
        float down = (FontSize * (1 - _layout.Baseline)) + (line * _layout.Pitch);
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

        letter.Place ??= Scene.Services.Glyphs.Find(letter.Face, letter.Glyph);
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
