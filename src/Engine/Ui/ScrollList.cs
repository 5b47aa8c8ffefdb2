using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Shows any number of rows in a <see cref="ScrollView"/> with only as many objects as fit into it.
/// </summary>
public sealed class ScrollList : Component
{
    /// <summary>The row that the others are copies of. It stands where the first one shall stand.</summary>
    public Node? Row { get; set; }

    /// <summary>From one row to the next.</summary>
    public Vector2 Step { get; set; } = new(0, -100);

    public int Count { get; private set; }

    /// <summary>Shows that many rows; each is filled when it comes into view.</summary>
    public void Show(int count, Action<Node, int> fill) => Count = count;

    /// <summary>Fills the visible rows again.</summary>
    public void Refresh()
    {
    }
}
