/*
 * Checks which cells count as neighbours on a board with staggered columns: from (2, 4) the side
 * neighbour is (3, 5), not (3, 3), and from (1, 4) it is (2, 3).
 */
using Game.Board;
using Game.BoardView;

namespace Game.Tests.BoardView;

public sealed class BoardGeometryTests
{
    [Theory]
    [InlineData(2, 4, 2, 5, true)]
    [InlineData(1, 4, 2, 3, true)]
    [InlineData(2, 4, 3, 5, true)]
    [InlineData(2, 4, 3, 3, false)]
    [InlineData(1, 4, 0, 5, false)]
    [InlineData(2, 4, 4, 5, false)]
    [InlineData(2, 4, 2, 4, false)]
    public void OddColumnsAreLinkedUpwardAndEvenOnesDownward(int x, int y, int otherX, int otherY, bool linked) =>
        Assert.Equal(linked, BoardGeometry.CheckTwoPosLinked(new Position(x, y), new Position(otherX, otherY)));
}
