using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Puts its active children side by side, each in the middle of a cell as large as its row and column need:
/// once when it is made, then whenever it is asked to.
/// </summary>
public sealed class Table : Component
{
    /// <summary>Cells in a row; 0 puts all into one.</summary>
    public int Columns { get; set; }

    /// <summary>Between cells.</summary>
    public float Gap { get; set; }

    /// <summary>Which point of the whole stands at the object's place.</summary>
    public Pivot Pivot { get; set; } = Pivot.Center;

    /// <summary>Lays the children out as they are now, at once. Hidden ones take no place.</summary>
    public void Reposition()
    {
        var cells = new List<(Node Node, Bounds Shown)>();
        foreach (Node child in Node.Children)
        {
            if (child.Active && Bounds.OfTree(child) is { IsNone: false } shown)
            {
                cells.Add((child, shown));
            }
        }

        if (cells.Count == 0)
        {
            return;
        }

        int columns = Columns > 0 ? Math.Min(Columns, cells.Count) : cells.Count;
        var widths = new float[columns];
        var heights = new float[(cells.Count + columns - 1) / columns];
        for (int i = 0; i < cells.Count; i++)
        {
            Vector2 size = cells[i].Shown.Size;
            widths[i % columns] = Math.Max(widths[i % columns], size.X);
            heights[i / columns] = Math.Max(heights[i / columns], size.Y);
        }

        var whole = new Vector2(widths.Sum() + (Gap * (widths.Length - 1)), -heights.Sum() - (Gap * (heights.Length - 1)));
        Vector2 leftTop = -whole * Pivot.FromLeftTop();
        for (int i = 0; i < cells.Count; i++)
        {
            int column = i % columns;
            int row = i / columns;
            var middle = new Vector2(
                widths.Take(column).Sum() + (Gap * column) + (widths[column] / 2),
                -heights.Take(row).Sum() - (Gap * row) - (heights[row] / 2));
            (Node node, Bounds shown) = cells[i];
            node.Position += new Vector3(leftTop + middle - shown.Center, 0);
        }
    }

    protected override void OnCreate() => Reposition();
}
