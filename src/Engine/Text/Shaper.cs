/*
 * Takes colour marks out of a text, finds its words, cuts it where the font changes and gives back
 * letters with their advance, offset, colour and line end, the form that TextLayout breaks into
 * lines. Shape leads: ReadCharacters fills the arrays, FindWords notes where words begin, and the
 * loop picks a font for each character and hands finished runs to ShapeRun. Every glyph or block
 * then passes through Add, which looks back into those arrays to decide whether a line may end
 * there. All steps share the fields, so one instance can work on only one text at a time.
 */
using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Engine.Drawing;
using Engine.Fonts;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine.Text;

/// <summary>
/// Turns characters into glyphs: each run of characters that one font has is shaped as a whole, so that
/// letters join, kern and carry their marks. Works again and again in the same memory.
/// </summary>
internal sealed class Shaper(Lazy<WholeWords> words)
{
    private const float BlockWidth = 0.6f;
    private const int LastLatinLetter = 0x24F;
    private const int LastCyrillicLetter = 0x52F;

    private readonly Buffer _buffer = new();
    private readonly ColorMarks _marks = new();
    private readonly List<Letter> _letters = [];

    /// <summary>The text without marks, and of each character its place in the text and its colour.</summary>
    private char[] _characters = new char[256];
    /// <summary>
    /// Shares its index with _characters and _beginsWord, so the three are filled together in Keep
    /// and must grow together.
    /// </summary>
    private (int Place, Rgba? Color)[] _origins = new (int, Rgba?)[256];
    private int _count;
    private bool _evenDigits;
    private bool _japanese;

    /// <summary>Of each character of a known Thai or Chinese word: whether a line may begin with it.</summary>
    private bool?[] _beginsWord = new bool?[256];

    /// <summary>Valid until the next call.</summary>
    public ReadOnlySpan<Letter> Shape(scoped ReadOnlySpan<char> text, bool marks, IReadOnlyList<FontFace> faces, bool evenDigits = false, bool capitals = false)
    {
        _evenDigits = evenDigits;
        ReadCharacters(text, marks, capitals);
        // Must be known before FindWords, as with kana in the text Chinese signs aren't looked up
        // as words. FindWords in turn must run before any shaping, since Add asks for the word
        // beginnings.
        _japanese = JapanesePhrases.HasKana(_characters.AsSpan(0, _count));
        FindWords();
        _letters.Clear();
        (FontFace? Face, bool HasDots) punctuation = FindPunctuation(faces);
        int start = 0;
        FontFace? face = null;
        for (int i = 0; i < _count;)
        {
            // A lone surrogate decodes as the replacement character with a length of one, so the
            // loop still moves on.
            Rune.DecodeFromUtf16(_characters.AsSpan(i, _count - i), out Rune rune, out int length);
            if (rune.Value == '\n')
            {
                // The break itself is never shaped: it becomes a letter without font or width.
                // Forgetting the font keeps a mark at the start of the next line from joining the
                // run before it.
                ShapeRun(face, start, i);
                _letters.Add(new Letter { Character = _origins[i].Place, End = LetterEnd.Line });
                start = i + 1;
                face = null;
            }
            else
            {
                FontFace? next = Choose(rune, face, faces, punctuation);
                if (next != face)
                {
                    ShapeRun(face, start, i);
                    start = i;
                    face = next;
                }
            }

            i += length;
        }

        ShapeRun(face, start, _count);
        return CollectionsMarshal.AsSpan(_letters);
    }

    private static FontFace? Choose(Rune rune, FontFace? current, IReadOnlyList<FontFace> faces, (FontFace? Face, bool HasDots) punctuation)
    {
        // A mark stays in the run of its base letter even if that font lacks it, because shaping
        // can only place it on a letter of the same run.
        if (current is not null && Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format)
        {
            return current;
        }

        bool isPunctuation = rune.Value == OneLine.Dots ? punctuation.HasDots : rune.Value == ' ' || Rune.IsPunctuation(rune);
        if (isPunctuation && punctuation.Face?.Has(rune.Value) == true)
        {
            return punctuation.Face;
        }

        // The order of the list is the order of preference. If none has the character, null makes
        // it a block.
        for (int i = 0; i < faces.Count; i++)
        {
            if (faces[i].Has(rune.Value))
            {
                return faces[i];
            }
        }

        return null;
    }

    /// <summary>
    /// In a text with other than Latin letters, their font also gives the blanks, quotes and stops between them. But
    /// Cyrillic comes from a Japanese font, whose three dots stand at mid height.
    /// </summary>
    private (FontFace? Face, bool HasDots) FindPunctuation(IReadOnlyList<FontFace> faces)
    {
        foreach (Rune rune in _characters.AsSpan(0, _count).EnumerateRunes())
        {
            if (rune.Value > LastLatinLetter && Rune.IsLetter(rune))
            {
                // The first such letter decides for the whole text. Greek lies below the Cyrillic
                // limit too, so its dots are also looked up in the order of the fonts.
                return (Choose(rune, null, faces, default), HasDots: rune.Value > LastCyrillicLetter);
            }
        }

        return default;
    }

    private void ReadCharacters(ReadOnlySpan<char> text, bool marks, bool capitals)
    {
        // Twice the length is the worst case, a text of nothing but "ß" in capitals. The old
        // contents needn't be copied, as the count starts again at 0.
        if (_characters.Length < text.Length * 2)
        {
            _characters = new char[text.Length * 2];
            _origins = new (int, Rgba?)[text.Length * 2];
            _beginsWord = new bool?[text.Length * 2];
        }

        _count = 0;
        _marks.Reset();
        for (int i = 0; i < text.Length; i++)
        {
            int mark = marks ? _marks.Read(text[i..]) : 0;
            if (mark > 0)
            {
                // The loop adds the last step itself: "[-]" has a length of 3, so this moves by 2.
                i += mark - 1;
            }
            else if (capitals && text[i] == 'ß')
            {
                // ToUpperInvariant leaves "ß" as it is. Both letters keep the place of the one
                // sign they came from.
                Keep('S', i);
                Keep('S', i);
            }
            else if (text[i] != '\r')
            {
                Keep(capitals && !IsTimesSign(text, i) ? char.ToUpperInvariant(text[i]) : text[i], i);
            }
        }
    }

    /// <summary>As in "x2".</summary>
    private static bool IsTimesSign(ReadOnlySpan<char> text, int place) =>
        text[place..] is ['x', >= '0' and <= '9', ..] && (place == 0 || !char.IsLetter(text[place - 1]));

    private void Keep(char character, int place)
    {
        _characters[_count] = character;
        _beginsWord[_count] = null;
        _origins[_count++] = (place, _marks.Color);
    }

    private void FindWords()
    {
        int before = 0;
        // Here "before" is already the length of the word just read, so this steps over it, or
        // over one character where no word was found.
        for (int i = 0; i < _count; i += Math.Max(1, before))
        {
            ReadOnlySpan<char> text = _characters.AsSpan(i, _count - i);
            int length = LengthOfWord(text);
            if (length > 0)
            {
                // No line may begin inside a word. Only its first character can be set to true;
                // what belongs to no word stays null and is left to LineBreaks.
                _beginsWord.AsSpan(i, length).Fill(false);
                _beginsWord[i] = WholeWords.IsThai(text[0])
                    ? ThaiPhrases.Begins(text[..length], _characters.AsSpan(i - before, before))
                    : ChinesePhrases.Begins(text[..length], before);
            }

            before = length;
        }
    }

    private int LengthOfWord(ReadOnlySpan<char> text)
    {
        if (char.IsAsciiDigit(text[0]))
        {
            // In "2024" the first digit may begin a line, but each later one follows a word of
            // length 1 and may not, so the number stays whole.
            return 1;
        }

        // The word list is lazy and is first asked for here, so texts without Thai or Chinese
        // words don't load it.
        return WholeWords.IsThai(text[0]) || (WholeWords.IsChinese(text[0]) && !_japanese) ? words.Value.LengthOfFirst(text) : 0;
    }

    private bool MayBreak(int next)
    {
        char before = _characters[next - 1];
        char after = _characters[next];
        if (_beginsWord[next] == false)
        {
            return false;
        }

        // LineBreaks knows Thai only by its vowels and would refuse many true word beginnings, so
        // a known word goes first.
        if (_beginsWord[next] == true && WholeWords.IsThai(before))
        {
            return true;
        }

        // In Japanese a coloured part may begin a line even where no phrase does, but LineBreaks
        // must still allow it.
        bool beginsColor = _origins[next].Color is not null && _origins[next - 1].Color is null;
        return LineBreaks.MayBreak(before, after) && (!_japanese || beginsColor || JapanesePhrases.Begins(_characters.AsSpan(0, _count), next));
    }

    private void ShapeRun(FontFace? face, int start, int end)
    {
        if (start == end)
        {
            return;
        }

        if (face is null)
        {
            AddBlocks(start, end);
            return;
        }

        _buffer.ClearContents();
        _buffer.AddUtf16(_characters.AsSpan(start, end - start));
        _buffer.GuessSegmentProperties();
        // Set after the guess, which may choose right to left. The clusters would then fall
        // instead of rise, and the next glyph's cluster would no longer mark the end of this one.
        _buffer.Direction = Direction.LeftToRight;
        face.Font.Shape(_buffer);
        ReadOnlySpan<GlyphInfo> glyphs = _buffer.GetGlyphInfoSpan();
        ReadOnlySpan<GlyphPosition> positions = _buffer.GetGlyphPositionSpan();
        for (int i = 0; i < glyphs.Length; i++)
        {
            // Clusters count from the start of the run. For a ligature of two characters at 0 the
            // next cluster is 2; glyphs that share a cluster give an empty range, which Add takes
            // as Joined.
            int next = i + 1 < glyphs.Length ? (int)glyphs[i + 1].Cluster : end - start;
            int first = start + (int)glyphs[i].Cluster;
            var letter = new Letter
            {
                Face = face,
                Glyph = (ushort)glyphs[i].Codepoint,
                Advance = positions[i].XAdvance / FontFace.UnitsPerEm,
                Offset = new Vector2(positions[i].XOffset, positions[i].YOffset) / FontFace.UnitsPerEm,
            };
            Add(first, start + next, _evenDigits ? Evened(letter, _characters[first]) : letter);
        }
    }

    /// <summary>Without kerning, and a digit in the middle of the room of a zero.</summary>
    private static Letter Evened(Letter letter, char character)
    {
        Font font = letter.Face!.Font;
        // Marks without an advance must keep the offset that shaping gave them.
        if (letter.Advance == 0 || !char.IsAscii(character))
        {
            return letter;
        }

        float own = font.GetHorizontalGlyphAdvance(letter.Glyph) / FontFace.UnitsPerEm;
        float room = char.IsAsciiDigit(character) && font.TryGetGlyph('0', out uint zero) ? font.GetHorizontalGlyphAdvance(zero) / FontFace.UnitsPerEm : own;
        // If a "1" is 0.4 wide and the zero 0.6, it gets an advance of 0.6 and moves right by 0.1.
        return letter with { Advance = room, Offset = new Vector2((room - own) / 2, 0) };
    }

    private void AddBlocks(int start, int end)
    {
        for (int i = start; i < end;)
        {
            Rune.DecodeFromUtf16(_characters.AsSpan(i, end - i), out _, out int length);
            Add(i, i + length, new Letter { Advance = BlockWidth });
            i += length;
        }
    }

    /// <summary>
    /// Both numbers are indexes into _characters; the letter itself gets the place in the text with
    /// its marks.
    /// </summary>
    private void Add(int character, int next, Letter letter)
    {
        (letter.Character, letter.Color) = _origins[character];
        letter.End = next == character ? LetterEnd.Joined : EndBefore(next);
        letter.IsPause = letter.End is LetterEnd.Break or LetterEnd.Blank && next < _count && LineBreaks.IsPause(_characters.AsSpan(0, next), _characters[next]);
        _letters.Add(letter);
    }

    private LetterEnd EndBefore(int next)
    {
        bool blank = LineBreaks.IsBlank(_characters[next - 1]);
        // At the end of the text there is no next character to ask about: a last blank takes no
        // room, and any other letter is Inside.
        bool mayEnd = next < _count ? MayBreak(next) : blank;
        if (!mayEnd)
        {
            return LetterEnd.Inside;
        }

        return blank ? LetterEnd.Blank : LetterEnd.Break;
    }
}
