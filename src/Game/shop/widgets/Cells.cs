using Engine.Scenes;

namespace Game.Shop;

/// <summary>For a grid whose template holds its first cell alone.</summary>
internal static class Cells
{
    /// <summary>Copies the first cell until there are enough, and shows just so many.</summary>
    public static void Provide(List<Node> cells, int count)
    {
        while (cells.Count < count)
        {
            cells.Add(cells[0].Copy());
        }

        foreach ((int i, Node cell) in cells.Index())
        {
            cell.Active = i < count;
        }
    }
}
