namespace Engine.Drawing;

/// <summary>Gives every page the number by which quads name it. Number 0 is no page: it draws nothing.</summary>
public sealed class PageTable
{
    private readonly List<IPage?> _pages = [null];

    public int Count => _pages.Count;

    public IPage? this[int number] => _pages[number];

    public ushort Add(IPage page)
    {
        _pages.Add(page);
        return checked((ushort)(_pages.Count - 1));
    }
}
