using System.Numerics;
using Engine.Text;

namespace Engine.Ui;

/// <content>What the checks ask of the text as it stands now.</content>
public sealed partial class Label
{
    internal LabelFit PresentFit => new(LaidOut.Scale, LaidOut.Cut);

    internal int LineCount => LaidOut.Lines.Count;

    /// <summary>Some of its letters are in no font, and show as blocks.</summary>
    internal bool LacksLetters => LaidOut.Letters.ToArray().Any(letter => letter is { Face: null, End: not (LetterEnd.Blank or LetterEnd.Line) });

    /// <summary>The part of the box that the letters take, seen from the object.</summary>
    internal Bounds Ink
    {
        get
        {
            Vector2 size = LaidOut.Size;
            Vector2 min = Min + ((Max - Min - size) * new Vector2(Column, 2 - Row) / 2);
            return new Bounds(min, min + size);
        }
    }

    private TextLayout LaidOut
    {
        get
        {
            Arrange(SetSize.Width, SetSize.Height);
            return _layout;
        }
    }
}
