using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;

namespace Game.App;

/// <summary>
/// A <see cref="ScrollList"/> whose few objects are each looked through once, by a class of the window's own.
/// Filling a row then has nothing to search for, and scrolling makes no garbage.
/// </summary>
/// <param name="make">Finds the parts of a row and says what its buttons do.</param>
public sealed class RowList<TRow>(ScrollList list, Func<Node, TRow> make)
    where TRow : class
{
    private readonly Dictionary<Node, TRow> _rows = [];

    /// <summary>The list stays where it was scrolled to, as far as it is still that long.</summary>
    /// <param name="fill">Called whenever an item comes into view, with a row that showed another before.</param>
    public void Show<TItem>(IReadOnlyList<TItem> items, Action<TRow, TItem> fill)
    {
        // The caller's list may change while this one is scrolled.
        TItem[] shown = [.. items];
        object[] subjects = [.. shown.Cast<object>()];
        list.Show(shown.Length, (node, index) =>
        {
            TouchSubject.Set(node, subjects[index]);
            fill(RowOf(node), shown[index]);
        });
    }

    /// <summary>Fills the rows in view again.</summary>
    public void Refresh() => list.Refresh();

    /// <summary>This item comes first, unless too few follow it.</summary>
    public void BeginAt(int index) => list.Node.Get<ScrollView>()!.JumpTo(list.Step * index);

    public void Rewind() => list.Node.Get<ScrollView>()!.Reset();

    private TRow RowOf(Node node) => _rows.TryGetValue(node, out TRow? row) ? row : _rows[node] = make(node);
}
