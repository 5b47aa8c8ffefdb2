using Engine.Scenes;
using Game.Board;
using Game.BoardView;

namespace Game.Tests.BoardView;

/// <summary>A board of five by five, with something to try out in its middle. 1,3D makes three in the lowest row.</summary>
public abstract class SmallBoard : LiveBoard
{
    protected const string Move = "1,3D";

    protected static readonly Position Middle = new(2, 2);

    protected BoardCells Cells => View.Get<BoardCells>();

    /// <param name="layers">Of the middle cell.</param>
    /// <param name="piece">In the middle cell.</param>
    /// <param name="more">Further lines of the stage.</param>
    protected static StageData Small(string layers = "GenerateCap", string piece = "Green", string more = "") => Drawn($"""
        steps 20
        colors 5
        goal 500 Purple
        board
          .....
          .....
          ..m..
          .....
          .....
          m = {layers}
        pieces
          12345
          34521
          45p34
          21453
          13124
          p = {piece}
        births top
        {more}
        """);

    /// <summary>The objects that are seen and whose names begin so.</summary>
    protected List<Node> Seen(string name) => [.. All(View.Node).Where(node => node.ActiveInTree && node.Name.StartsWith(name, StringComparison.Ordinal))];

    protected void Hammer(Position cell)
    {
        TickUntil(() => View.IsAtRest);
        Assert.True(Played.Hammer(cell));
    }

    protected static IEnumerable<Node> All(Node node) => node.Children.SelectMany(All).Prepend(node);
}
