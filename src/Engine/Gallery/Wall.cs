using Engine.Scenes;
using Engine.Ui;

namespace Engine.Gallery;

/// <summary>Fills the list on its object with all things of one kind that there are. A row holds a place for each.</summary>
public abstract class Wall<T> : Component
{
    [NotCopied]
    private readonly List<T> _things = [];

    protected override void OnCreate()
    {
        _things.AddRange(FindAll());
        if (Node.Get<ScrollList>() is { Row: { } row } list)
        {
            int columns = row.Children.Count;
            list.Show((_things.Count + columns - 1) / columns, (node, index) => Fill(node, index * columns));
        }
    }

    protected abstract IEnumerable<T> FindAll();

    protected abstract void Show(Node place, T thing);

    private void Fill(Node row, int first)
    {
        for (int i = 0; i < row.Children.Count; i++)
        {
            Node place = row.Children[i];
            place.Active = first + i < _things.Count;
            if (place.Active)
            {
                Show(place, _things[first + i]);
            }
        }
    }
}
