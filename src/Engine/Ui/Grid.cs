using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Puts its active children into the middles of cells of one size, in rows from the left top: once when it
/// is made, then whenever it is asked to.
/// </summary>
public sealed class Grid : Component
{
    public float CellWidth { get; set; } = 100;

    public float CellHeight { get; set; } = 100;

    /// <summary>Cells in a row; 0 puts all into one.</summary>
    public int Columns { get; set; }

    /// <summary>Which point of the whole stands at the object's place.</summary>
    public Pivot Pivot { get; set; } = Pivot.Center;

    /// <summary>Lays the children out as they are now.</summary>
    public void Reposition()
    {
        int count = Node.Children.Count(child => child.Active);
        if (count == 0)
        {
            return;
        }

        int columns = Columns > 0 ? Math.Min(Columns, count) : count;
        int rows = (count + columns - 1) / columns;
        var cell = new Vector2(CellWidth, -CellHeight);
        Vector2 first = (cell / 2) - (new Vector2(columns, rows) * cell * Pivot.FromLeftTop());
        int place = 0;
        foreach (Node child in Node.Children.Where(child => child.Active))
        {
            Vector2 at = first + (cell * new Vector2(place % columns, place / columns));
            child.Position = new Vector3(at, child.Position.Z);
            place++;
        }
    }

    protected override void OnCreate() => Reposition();
}
