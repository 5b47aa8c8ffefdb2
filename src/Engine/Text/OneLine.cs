using System.Globalization;

namespace Engine.Text;

/// <summary>Tames a text that anybody may have written, so that it can leave its line neither downwards nor upwards.</summary>
public static class OneLine
{
    public const char Dots = '…';

    /// <summary>Thai stacks two; more are only there to reach into the line above.</summary>
    private const int MostMarks = 3;

    /// <summary>Breaks and tabs become blanks; what steers the writing, and heaps of marks, are left out.</summary>
    /// <returns>The part of the room that was written; what doesn't fit is left out.</returns>
    public static Span<char> Of(ReadOnlySpan<char> text, Span<char> room)
    {
        int length = 0;
        int marks = 0;
        foreach (char character in text)
        {
            UnicodeCategory kind = char.GetUnicodeCategory(character);
            if (kind == UnicodeCategory.Format)
            {
                continue;
            }

            marks = kind is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark ? marks + 1 : 0;
            if (marks <= MostMarks && length < room.Length)
            {
                room[length++] = kind == UnicodeCategory.Control || char.IsWhiteSpace(character) ? ' ' : character;
            }
        }

        return room[..length];
    }
}
