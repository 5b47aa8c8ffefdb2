namespace Engine.Drawing;

/// <summary>Gives every page the number by which quads name it. Number 0 is no page: it draws nothing.</summary>
public sealed class PageTable
{
    private readonly List<IPage> _pages = [];
    private readonly Dictionary<IPage, ushort> _numbers = [];
    private readonly HashSet<int> _held = [];

    /// <summary>The pages that have been drawn and not released since.</summary>
    public IReadOnlySet<int> Held => _held;

    public IPage this[int number] => _pages[number - 1];

    /// <summary>The number of a page, which it gets when it is first asked for.</summary>
    public ushort Add(IPage page)
    {
        if (!_numbers.TryGetValue(page, out ushort number))
        {
            _pages.Add(page);
            number = checked((ushort)_pages.Count);
            _numbers[page] = number;
        }

        return number;
    }

    /// <summary>Lets a page leave the graphics card. It comes back when it is drawn again.</summary>
    public void Release(int number) => _held.Remove(number);

    internal void Hold(int number) => _held.Add(number);
}
