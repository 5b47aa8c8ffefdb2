using System.Numerics;

namespace Engine.Text;

/// <summary>
/// Breaks a text into lines and finds the size at which it fits its box. Everything here is reckoned at
/// the full size: instead of making the letters smaller, the box is made larger.
/// </summary>
internal sealed class TextLayout
{
    private const float LinePitch = 1.16f;
    private const float StackedLinePitch = 1.5f;
    private const float SmallestScale = 0.1f;

    /// <summary>Letters may be this much smaller if that saves a line.</summary>
    private const float FewerLines = 0.85f;

    /// <summary>Of the longest one, where lines end only at pauses.</summary>
    private const float ShortestLine = 0.35f;

    /// <summary>Sums of the same widths in another order may differ by this much.</summary>
    private const float Slack = 0.01f;

    private readonly List<LineOfText> _lines = [];
    private Letter[] _letters = [];
    private int _count;

    /// <summary>Signs above and below others need room between lines.</summary>
    private bool _stacked;

    private bool _hasPauses;

    /// <summary>No line ends at any other word.</summary>
    private bool _endsAtPauses;

    private TextStyle _style;
    private (float? Width, float? Height) _box;
    private bool _arranged;

    public Span<Letter> Letters => _letters.AsSpan(0, _count);

    public IReadOnlyList<LineOfText> Lines => _lines;

    /// <summary>How much smaller the letters had to be made; 1 for not at all.</summary>
    public float Scale { get; private set; }

    /// <summary>Some of the text doesn't fit at any size.</summary>
    public bool Cut { get; private set; }

    /// <summary>Of all lines, after shrinking.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Below the letters of the last line, in ems: with the signs above them, a single line then stands in the middle of its box.</summary>
    public float Baseline => _stacked ? 0.02f : 0.145f;

    /// <summary>From one line to the next, before shrinking.</summary>
    public float Pitch => (_style.Size * (_stacked ? StackedLinePitch : LinePitch)) + _style.SpacingY;

    public void SetLetters(ReadOnlySpan<Letter> letters)
    {
        if (_letters.Length < letters.Length)
        {
            _letters = new Letter[letters.Length];
        }

        letters.CopyTo(_letters);
        _count = letters.Length;
        _arranged = false;
        _stacked = false;
        _hasPauses = false;
        foreach (Letter letter in letters)
        {
            _hasPauses |= letter.IsPause;
            _stacked |= letter is { Advance: 0, Face: not null, End: not (LetterEnd.Blank or LetterEnd.Line) };
        }
    }

    /// <summary>A side of the box that isn't given has no end.</summary>
    public void Arrange(in TextStyle style, float? width, float? height)
    {
        if (_arranged && _style == style && _box == (width, height))
        {
            return;
        }

        _arranged = true;
        _style = style;
        _box = (width, height);
        float room = (width ?? float.PositiveInfinity) + Slack;
        float tall = (height ?? float.PositiveInfinity) + Slack;
        Scale = 1;
        Cut = false;
        _endsAtPauses = false;
        if (style.Overflow == LabelOverflow.Clip)
        {
            Break(room, insideWords: true);
            while (_lines.Count > 0 && HeightOf(_lines.Count) > tall)
            {
                _lines.RemoveAt(_lines.Count - 1);
                Cut = true;
            }
        }
        else if (style.Overflow == LabelOverflow.Shorten)
        {
            Break(float.PositiveInfinity, insideWords: false);
            Scale = Math.Min(1, room / Widest());
        }
        else if (!Fits(room, tall, 1))
        {
            Shrink(room, tall);
        }

        if (!_hasPauses || _lines.Count < 2 || style.Overflow != LabelOverflow.Shrink || !EndAtPauses(room / Scale))
        {
            Balance();
        }

        Size = new Vector2(Widest(), HeightOf(_lines.Count)) * Scale;
    }

    private float HeightOf(int lines) => lines == 0 ? 0 : _style.Size + ((lines - 1) * Pitch);

    private bool Fits(float width, float height, float scale, int mostLines = int.MaxValue) =>
        Break(width / scale, insideWords: false) && _lines.Count <= mostLines && HeightOf(_lines.Count) <= height / scale;

    private void Shrink(float width, float height)
    {
        Scale = LargestScale(width, height, int.MaxValue);
        Cut = !Fits(width, height, Scale);
        float withFewerLines = _lines.Count > 1 ? LargestScale(width, height, _lines.Count - 1) : 0;
        Scale = withFewerLines > Scale * FewerLines ? withFewerLines : Scale;
        Break(width / Scale, insideWords: false);
    }

    private float LargestScale(float width, float height, int mostLines)
    {
        float fits = SmallestScale;
        float tooLarge = 1;
        while (tooLarge - fits > 0.005f)
        {
            float middle = (fits + tooLarge) / 2;
            if (Fits(width, height, middle, mostLines))
            {
                fits = middle;
            }
            else
            {
                tooLarge = middle;
            }
        }

        return fits;
    }

    /// <summary>False if that would take more lines, or make one much shorter than another; then they stay as they are.</summary>
    private bool EndAtPauses(float width)
    {
        int count = _lines.Count;
        _endsAtPauses = true;
        if (Break(width, insideWords: false) && _lines.Count == count)
        {
            Balance();
            if (Narrowest() > Widest() * ShortestLine)
            {
                return true;
            }
        }

        _endsAtPauses = false;
        Break(width, insideWords: false);
        return false;
    }

    /// <summary>Where the style asks for it, makes the lines as even as their number allows, so that no word stands alone in the last one.</summary>
    private void Balance()
    {
        if (!_style.Balanced || _lines.Count < 2)
        {
            return;
        }

        int count = _lines.Count;
        float enough = Widest();
        float tooLittle = enough / 2;
        while (enough - tooLittle > _style.Size / 4)
        {
            float middle = (enough + tooLittle) / 2;
            if (Break(middle, insideWords: false) && _lines.Count == count)
            {
                enough = middle;
            }
            else
            {
                tooLittle = middle;
            }
        }

        Break(enough + Slack, insideWords: false);
    }

    private float Narrowest()
    {
        float narrowest = float.PositiveInfinity;
        foreach (LineOfText line in _lines)
        {
            narrowest = Math.Min(narrowest, line.Width);
        }

        return narrowest;
    }

    private float Widest()
    {
        float widest = 0;
        foreach (LineOfText line in _lines)
        {
            widest = Math.Max(widest, line.Width);
        }

        return widest;
    }

    /// <summary>False when a word is wider than the room.</summary>
    private bool Break(float width, bool insideWords)
    {
        _lines.Clear();
        bool fits = true;
        int first = 0;
        int end = 0;
        float inkEnd = 0;
        float x = 0;
        int breakAt = 0;
        LineOfText beforeBreak = default;
        for (int i = 0; i < _count; i++)
        {
            ref Letter letter = ref _letters[i];
            if (letter.End == LetterEnd.Line)
            {
                _lines.Add(new LineOfText(first, end, inkEnd));
                first = end = breakAt = i + 1;
                x = inkEnd = 0;
                continue;
            }

            float right = x + (letter.Advance * _style.Size);
            if (letter.End != LetterEnd.Blank && right > width)
            {
                if (breakAt > first)
                {
                    _lines.Add(beforeBreak);
                    i = breakAt - 1;
                    first = end = breakAt;
                    x = inkEnd = 0;
                    continue;
                }

                fits = false;
                if (insideWords && i > first && _letters[i - 1].End != LetterEnd.Joined)
                {
                    _lines.Add(new LineOfText(first, i, inkEnd));
                    first = end = breakAt = i;
                    right -= x;
                }
            }

            if (letter.End != LetterEnd.Blank)
            {
                end = i + 1;
                inkEnd = right;
            }

            x = right + (letter.End == LetterEnd.Joined ? 0 : _style.SpacingX);
            if (letter.End is LetterEnd.Break or LetterEnd.Blank && (letter.IsPause || !_endsAtPauses))
            {
                breakAt = i + 1;
                beforeBreak = new LineOfText(first, end, inkEnd);
            }
        }

        if (first < _count || _count == 0 || _letters[_count - 1].End == LetterEnd.Line)
        {
            _lines.Add(new LineOfText(first, end, inkEnd));
        }

        return fits;
    }
}
