/*
 * Shows that a round door opens fast when the piece behind it completes a match and takes longer
 * when it does not.
 */
using Game.BoardView;

namespace Game.Tests.BoardView;

public sealed class DoorTests : LiveBoard
{
    [Theory]
    [InlineData("Red", false)]
    [InlineData("Blue", true)]
    public void ShuttersFlyOpenOnlyWhenThePieceBehindThemMatches(string behind, bool takeTheirTime)
    {
        Show(Drawn($"""
            steps 20
            colors 5
            goal 500 Purple
            Seed 1
            board
              .....
              .....
              #####
              ..d..
              d = RoundDoor(0,3,1)
            pieces
              11234
              34152
              #####
              1rpr2
              r = Red
              p = {behind}
            births top
            """));
        RoundDoorFigure door = Assert.Single(View.Node.AllBelow<RoundDoorFigure>());
        // The swap brings a third 1 into the top row and uses the move after which the door opens.
        Swap("2,0D");
        TickUntil(() => door.IsTurning);
        // At 0.16 s the red door, between two reds, has finished turning; the blue one has not.
        Tick(0.16);

        Assert.Equal(takeTheirTime, door.IsTurning);
        Assert.Empty(Errors);
    }
}
