using System.Runtime.CompilerServices;

namespace Engine.Drawing;

/// <summary>
/// Gives every page the number by which quads name it. Number 0 is no page: it draws nothing. The table
/// doesn't keep a loose page alive, and gives its number to another once it is gone.
/// </summary>
public sealed class PageTable
{
    private readonly List<IPage?> _pages = [];
    private readonly Dictionary<IPage, ushort> _numbers = [];
    private readonly Dictionary<int, WeakReference<IPage>> _loose = [];
    private readonly ConditionalWeakTable<IPage, StrongBox<ushort>> _looseNumbers = [];
    private readonly Stack<ushort> _freeNumbers = [];
    private readonly HashSet<int> _held = [];

    /// <summary>The pages that have been drawn and not released since.</summary>
    public IReadOnlySet<int> Held => _held;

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

    /// <summary>Lets a page leave the graphics card. It comes back when it is drawn again.</summary>
    public void Release(int number) => _held.Remove(number);

    internal void Hold(int number) => _held.Add(number);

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
