using Engine.Scenes;

namespace Engine.Ui;

/// <summary>Puts its active children into cells of one size, in rows from the left top.</summary>
public sealed class Grid : Component
{
    public float CellWidth { get; set; } = 100;

    public float CellHeight { get; set; } = 100;

    /// <summary>Cells in a row; 0 puts all into one.</summary>
    public int Columns { get; set; }

    /// <summary>Which point of the whole stands at the object's place.</summary>
    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    /// <summary>Lays the children out as they are now.</summary>
    public void Reposition()
    {
    }
}
