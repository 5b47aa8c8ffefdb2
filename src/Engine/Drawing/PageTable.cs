using System.Runtime.CompilerServices;
using Engine.Device;
using Engine.Pictures;

namespace Engine.Drawing;

/// <summary>
/// Gives every page the number by which quads name it. Number 0 is no page: it draws nothing. The table
/// doesn't keep a loose page alive, and gives its number to another once it is gone.
/// </summary>
public sealed class PageTable
{
    /// <summary>Enough for the map, a stage and the windows between them, so that these never have to come back.</summary>
    private const long UsualRoom = 512_000_000;

    /// <summary>
    /// The card draws a picture that has twice the pixels of its place from the smaller copies of its page alone. So many
    /// are enough for one that is drawn a little larger than usual, and spare the card the largest copy, three quarters of
    /// the page. Most pages have two pixels a unit, and lose it in a window with less than 0.85.
    /// </summary>
    private const float ManyPixels = 2 / 0.85f;

    private readonly List<IPage?> _pages = [];
    private readonly Dictionary<IPage, ushort> _numbers = [];
    private readonly Dictionary<int, WeakReference<IPage>> _loose = [];
    private readonly ConditionalWeakTable<IPage, StrongBox<ushort>> _looseNumbers = [];
    private readonly Stack<ushort> _freeNumbers = [];
    private readonly HashSet<int> _held = [];
    private readonly HashSet<int> _called = [];

    /// <summary>Of the held pages that can be read again from a file: the last picture in which each was.</summary>
    private readonly Dictionary<int, long> _lastDrawn = [];
    private long _picture;
    private long _bytesFromFiles;
    private float _windowPixels = 1;

    /// <summary>The fewest pixels a unit that a picture of each page has.</summary>
    private readonly Dictionary<IPage, float> _fewestPixels = [];

    /// <summary>Bytes of pages from files. Beyond them, those that weren't drawn for the longest are released.</summary>
    public long Room { get; init; } = UsualRoom;

    /// <summary>The pages that have been drawn and not released since.</summary>
    public IReadOnlySet<int> Held => _held;

    /// <summary>Pages that set out with the next picture though nothing in it shows them.</summary>
    internal IReadOnlySet<int> Called => _called;

    public IPage this[int number] => _pages[number - 1] ?? FindLoose(number) ?? throw new ArgumentException($"page {number} has been freed");

    /// <summary>The number of a page, which it gets when it is first asked for.</summary>
    public ushort Add(IPage page)
    {
        if (_numbers.TryGetValue(page, out ushort number))
        {
            return number;
        }

        return page.IsLoose ? AddLoose(page) : _numbers[page] = Append(page);
    }

    /// <summary>Lets a page come to the graphics card before it is drawn, so that it isn't blurred at first.</summary>
    public void Call(IPage page) => _called.Add(Add(page));

    /// <summary>Lets a page leave the graphics card. It comes back when it is drawn again.</summary>
    public void Release(int number)
    {
        _held.Remove(number);
        _bytesFromFiles -= _lastDrawn.Remove(number) ? BytesOf(number) : 0;
    }

    /// <summary>What a page takes on the graphics card.</summary>
    public int BytesOf(int number)
    {
        IPage page = this[number];
        return page.ByteCount - PageCopy.Of(page.Width, page.Height, HalvingsOf(page)).Start;
    }

    /// <summary>How many of a page's largest copies the window is too small for.</summary>
    internal int HalvingsOf(IPage page) => _fewestPixels.GetValueOrDefault(page) > _windowPixels * ManyPixels ? 1 : 0;

    /// <summary>Without it, their pages are always whole.</summary>
    internal void Learn(IEnumerable<Picture> pictures)
    {
        foreach (Picture picture in pictures)
        {
            if (picture.Page is { } page)
            {
                _fewestPixels[page] = Math.Min(picture.Area.Width / picture.Width, _fewestPixels.GetValueOrDefault(page, float.MaxValue));
            }
        }
    }

    /// <summary>Holds the pages of a picture, also if they alone need more than the room.</summary>
    /// <param name="pixelsPerUnit">Of the window.</param>
    internal void Hold(ReadOnlySpan<Batch> batches, float pixelsPerUnit)
    {
        _picture++;
        if (pixelsPerUnit != _windowPixels)
        {
            _windowPixels = pixelsPerUnit;
            _bytesFromFiles = _lastDrawn.Keys.Sum(number => (long)BytesOf(number));
        }

        foreach (int number in _called)
        {
            Hold(number);
        }

        foreach (ref readonly Batch batch in batches)
        {
            for (int slot = 0; slot < batch.PageCount; slot++)
            {
                Hold(batch.Pages[slot]);
            }
        }

        while (_bytesFromFiles > Room && _lastDrawn.MinBy(page => page.Value) is var (oldest, drawn) && drawn < _picture)
        {
            Release(oldest);
        }
    }

    /// <summary>They are on their way.</summary>
    internal void ForgetCalled() => _called.Clear();

    /// <summary>Releases the loose pages that are gone. Their textures must go before the next page is added.</summary>
    internal void ForgetFreed()
    {
        foreach ((int number, WeakReference<IPage> page) in _loose)
        {
            if (!page.TryGetTarget(out _))
            {
                Release(number);
                _loose.Remove(number);
                _freeNumbers.Push((ushort)number);
            }
        }
    }

    private void Hold(int number)
    {
        bool isNew = _held.Add(number);
        if (_pages[number - 1] is { File: not null } page)
        {
            _lastDrawn[number] = _picture;
            _bytesFromFiles += isNew ? BytesOf(number) : 0;
        }
    }

    private ushort AddLoose(IPage page)
    {
        if (_looseNumbers.TryGetValue(page, out StrongBox<ushort>? known))
        {
            return known.Value;
        }

        ushort number = _freeNumbers.TryPop(out ushort free) ? free : Append(null);
        _loose[number] = new WeakReference<IPage>(page);
        _looseNumbers.Add(page, new StrongBox<ushort>(number));
        return number;
    }

    private IPage? FindLoose(int number) => _loose.TryGetValue(number, out WeakReference<IPage>? loose) && loose.TryGetTarget(out IPage? page) ? page : null;

    private ushort Append(IPage? page)
    {
        _pages.Add(page);
        return checked((ushort)_pages.Count);
    }
}
