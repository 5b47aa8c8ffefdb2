using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.BoardView;

/// <summary>
/// A row of sprites that each show a digit or a sign, so that a number keeps its width while it changes. The slots are
/// the children of its object; those that the template leaves out are copies of the first.
/// </summary>
public abstract class GlyphRow : Component
{
    protected const int Times = 10;
    protected const int Part = 11;
    protected const int Colon = 12;

    private static readonly string[] Glyphs = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9", "X", "Part", "Colon"];

    [NotCopied]
    private readonly List<Sprite> _slots = [];

    [NotCopied]
    private readonly Dictionary<(string Prefix, int Glyph), string> _pictures = [];

    [NotCopied]
    private int _written;

    protected IReadOnlyList<Sprite> Slots => _slots;

    protected abstract int SlotCount { get; }

    protected static int DigitsOf(int number) => number < 10 ? 1 : 1 + DigitsOf(number / 10);

    protected override void OnCreate()
    {
        _slots.AddRange(Node.Children.Select(static child => child.Get<Sprite>()).OfType<Sprite>());
        while (_slots.Count > 0 && _slots.Count < SlotCount)
        {
            _slots.Add(_slots[0].Node.Copy().Get<Sprite>()!);
        }
    }

    /// <summary>Empties all slots; <see cref="Append"/> begins at the first again.</summary>
    protected void Wipe()
    {
        _written = 0;
        foreach (Sprite slot in _slots)
        {
            slot.Picture = "";
        }
    }

    /// <param name="glyph">A digit, or one of the signs.</param>
    protected void Put(int slot, string prefix, int glyph, float x)
    {
        if (slot >= _slots.Count)
        {
            return;
        }

        if (!_pictures.TryGetValue((prefix, glyph), out string? picture))
        {
            _pictures[(prefix, glyph)] = picture = prefix + Glyphs[glyph];
        }

        Sprite sprite = _slots[slot];
        sprite.Picture = picture;
        sprite.Node.Active = true;
        sprite.Node.LocalPositionX(x);
        sprite.Node.Jump();
    }

    /// <summary>Writes on to the right, as long as there are slots.</summary>
    protected void Append(string prefix, int glyph, float interval)
    {
        Put(_written, prefix, glyph, _written * interval);
        _written++;
    }

    protected void AppendNumber(string prefix, int number, float interval, int leastDigits = 1)
    {
        if (number >= 10 || leastDigits > 1)
        {
            AppendNumber(prefix, number / 10, interval, leastDigits - 1);
        }

        Append(prefix, number % 10, interval);
    }
}
