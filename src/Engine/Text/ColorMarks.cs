using System.Buffers;
using Engine.Drawing;

namespace Engine.Text;

/// <summary>
/// Takes the marks out of a text: "[88ff88]" colours what follows, "[-]" goes back to the colour before.
/// A colour that is never ended lasts to the end of the text, and a mark that the end of the text cuts off is
/// left out; brackets around anything else are text.
/// </summary>
internal sealed class ColorMarks
{
    private static readonly SearchValues<char> HexDigits = SearchValues.Create("0123456789abcdefABCDEF");

    private readonly List<Rgba> _colors = [];

    /// <summary>Of what comes next.</summary>
    public Rgba? Color => _colors.Count > 0 ? _colors[^1] : null;

    public void Reset() => _colors.Clear();

    /// <summary>The length of the mark with which the text begins, after following it; 0 if there is none.</summary>
    public int Read(ReadOnlySpan<char> text)
    {
        if (text[0] != '[')
        {
            return 0;
        }

        int end = text[..Math.Min(text.Length, 10)].IndexOf(']');
        if (end == 2 && text[1] == '-')
        {
            if (_colors.Count > 0)
            {
                _colors.RemoveAt(_colors.Count - 1);
            }

            return 3;
        }

        if (end > 0 && Rgba.TryParse(text[1..end], out Rgba color))
        {
            _colors.Add(color);
            return end + 1;
        }

        return IsCutOff(text) ? text.Length : 0;
    }

    private static bool IsCutOff(ReadOnlySpan<char> text) =>
        text is "[" or "[-" || (text.Length < 10 && !text[1..].ContainsAnyExcept(HexDigits));
}
