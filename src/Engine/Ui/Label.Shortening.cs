/*
 * Cuts a line too long for its box at the last place with room for dots and shapes the rest anew;
 * `Arrange` keeps the result until texts or width change.
 */
using Engine.Scenes;
using Engine.Text;

namespace Engine.Ui;

/// <content>How a line that is too long comes to end with dots.</content>
public sealed partial class Label
{
    private const int LongestLine = 200;
    private const float SmallestBeforeDots = 0.75f;

    /// <summary>In ems.</summary>
    private const float RoomForDots = 1;

    [NotCopied]
    private float? _shortenedFor;

    private ReadOnlySpan<Letter> Shortened(float? width)
    {
        Span<char> line = OneLine.Of(_characters.AsSpan(0, _length), stackalloc char[LongestLine]);
        ReadOnlySpan<Letter> letters = Shape(line);
        // Room in ems at three quarters size: 180 units at font size 24 give 10.
        float left = (width ?? float.PositiveInfinity) / (FontSize * SmallestBeforeDots);
        int dotsAt = 0;
        foreach (Letter letter in letters)
        {
            // Stays at the last letter that began with an em left: with 10 ems and half-em
            // letters, character 18.
            dotsAt = left >= RoomForDots ? letter.Character : dotsAt;
            left -= letter.Advance + (SpacingX / FontSize);
            if (left < 0)
            {
                line[dotsAt] = OneLine.Dots;
                return Shape(line[..(dotsAt + 1)]);
            }
        }

        // Without a width the room is infinite, so the line stays whole.
        return letters;
    }
}
