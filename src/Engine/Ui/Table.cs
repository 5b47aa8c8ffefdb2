using Engine.Scenes;

namespace Engine.Ui;

/// <summary>Puts its active children side by side, each as large as what it shows.</summary>
public sealed class Table : Component
{
    public int Columns { get; set; }

    public float Gap { get; set; }

    public Pivot Pivot { get; set; } = Pivot.TopLeft;

    /// <summary>Lays the children out as they are now.</summary>
    public void Reposition()
    {
    }
}
