using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.OutOfReach;

/// <summary>Fills a grid of a window with one row for each item, made from a row that stands in the grid already.</summary>
public sealed class UIGridController<TItem>
    where TItem : UIGridItem
{
    private readonly Grid _grid;
    private readonly Node _template;
    private List<TItem> _items = [];
    private int _id;

    /// <param name="ItemName">The row from which the others are made. It isn't shown itself.</param>
    public UIGridController(UIWindow window, string gridName, string ItemName)
    {
        _grid = window.GetChildComponentIfExist<Grid>(gridName) ?? throw new ArgumentException($"Grid {gridName} not found!");
        _template = _grid.Node.Find(ItemName) ?? throw new ArgumentException($"Grid {gridName} has no {ItemName}");
        _template.Active = false;
    }

    /// <summary>Told each choice, and null when what was chosen is removed.</summary>
    public event Action<TItem?>? OnSelected;

    /// <summary>So many rows are shown of a whole list; below 1 all are.</summary>
    public int PageSize_Prop { get; set; }

    public int TotalPageNum_Prop { get; set; }

    public TItem? LastSelectedItem { get; set; }

    public TItem? SelectedItem
    {
        get;
        set
        {
            field = value;
            OnSelected?.Invoke(value);
        }
    }

    /// <summary>Makes a row for each item of a list, which is then kept as it is. Rows made before stay.</summary>
    public void SetDataSource(List<TItem> source, int pageSize)
    {
        if (source.Count == 0)
        {
            return;
        }

        _items = source;
        PageSize_Prop = pageSize;
        for (int i = 0; i < source.Count; i++)
        {
            MakeRow(source[i], shown: pageSize < 1 || i < pageSize);
        }

        Reposition();
    }

    public void AddItem(TItem item)
    {
        MakeRow(item, shown: true);
        _items.Add(item);
        Reposition();
    }

    public void Remove(TItem? gridItem)
    {
        if (gridItem is null)
        {
            return;
        }

        if (gridItem.Equals(SelectedItem))
        {
            SelectedItem = null;
        }

        if (gridItem.Equals(LastSelectedItem))
        {
            LastSelectedItem = null;
        }

        if (_items.Remove(gridItem))
        {
            RemoveRow(gridItem);
        }

        Reposition();
    }

    public void RemoveAll()
    {
        _items.ForEach(RemoveRow);
        _items.Clear();
        Reposition();
    }

    /// <summary>Lays the rows out as they are now.</summary>
    public void Reposition() => _grid.Reposition();

    public List<TItem> GetItems(Predicate<TItem> condition) => _items.FindAll(condition);

    public void Active(TItem item, bool enable) => item.Transform_Prop.Active = enable;

    private static void RemoveRow(TItem item)
    {
        item.Transform_Prop.Destroy();
        item.Dispose();
    }

    private void MakeRow(TItem item, bool shown)
    {
        item.Id = _id++;
        item.SetController(this);
        Node row = _template.Copy();
        row.Name = $"{_template.Name}_{item.Id}";
        row.Active = shown;
        item.SetTransform(row);
        item.InitUI();
    }
}
