using Engine.Scenes;
using Game.App;
using Game.Board;

namespace Game.BoardView;

/// <summary>Puts objects into the cells of a board: copies of those that its scene holds, or new ones from a template.</summary>
internal readonly struct CellObjects(GameBlockArea view)
{
    /// <summary>A copy of an object of GameElements/CellObjects, among the pieces unless a panel is named.</summary>
    public Node Copy(string name, Position cell, Node? panel = null) => Put(view.CellObjects.Find(name)!.Copy(panel ?? view.GridPanel), cell);

    public Node Create(string template, Position cell) =>
        Put(ResourceManager.Singleton.Create(template, view.GridPanel) ?? throw new InvalidOperationException($"There is no template {template}"), cell);

    private Node Put(Node made, Position cell)
    {
        made.Position = view.Geometry.PlaceOf(cell);
        made.Jump();
        return made;
    }
}
