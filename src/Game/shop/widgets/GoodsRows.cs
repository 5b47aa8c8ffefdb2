using System.Numerics;
using Engine.Scenes;

namespace Game.Shop;

/// <summary>Puts the slots that are shown below it into one or two centred rows: the fewer they are, the larger.</summary>
public sealed class GoodsRows : Component
{
    private static readonly Vector2 Cell = new(134, 146);

    /// <summary>For one slot, for two, and so on.</summary>
    private static readonly (int Columns, float Scale)[] Layouts = [(1, 2.1f), (2, 1.75f), (3, 1.4f), (2, 1.3f), (3, 1.3f), (3, 1.3f), (4, 1.1f)];

    public void Reposition()
    {
        Node[] slots = [.. Node.Children.Where(child => child.Active)];
        (int columns, float scale) = Layouts[Math.Clamp(slots.Length - 1, 0, Layouts.Length - 1)];
        Node[][] rows = [.. slots.Chunk(columns)];
        foreach ((int row, Node[] inRow) in rows.Index())
        {
            foreach ((int column, Node slot) in inRow.Index())
            {
                var place = new Vector2(column - ((inRow.Length - 1) / 2f), ((rows.Length - 1) / 2f) - row);
                slot.Position = new Vector3(place * Cell * scale, 0);
                slot.Scale = new Vector3(scale, scale, 1);
            }
        }
    }

    protected override void OnCreate() => Reposition();
}
