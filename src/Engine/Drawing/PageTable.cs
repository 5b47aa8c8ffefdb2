namespace Engine.Drawing;

/// <summary>Gives every page the number by which quads name it. Number 0 is no page: it draws nothing.</summary>
public sealed class PageTable
{
    private readonly List<IPage?> _pages = [null];
    private readonly Dictionary<IPage, ushort> _numbers = [];

    public int Count => _pages.Count;

    /// <summary>Nothing for a page that was removed.</summary>
    public IPage? this[int number] => _pages[number];

    /// <summary>The number of a page, which it gets when it is first asked for.</summary>
    public ushort Add(IPage page)
    {
        if (!_numbers.TryGetValue(page, out ushort number))
        {
            int free = _pages.IndexOf(null, 1);
            number = checked((ushort)(free < 0 ? _pages.Count : free));
            _numbers[page] = number;
            if (free < 0)
            {
                _pages.Add(page);
            }
            else
            {
                _pages[free] = page;
            }
        }

        return number;
    }

    /// <summary>Frees the texture; the number may come to stand for another page.</summary>
    public void Remove(IPage page)
    {
        if (_numbers.Remove(page, out ushort number))
        {
            _pages[number] = null;
        }
    }
}
