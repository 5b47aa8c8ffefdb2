/*
 * Tries the hammer, the colour item and the exchange on a small board. Begin gives a settled board
 * of 20 pieces, TestBoard.Put lays the piece under test into it, and the booster's return value
 * tells whether it was accepted. TestPlay.Settle has to run before the outcome is read, because a
 * booster's effects play out over ticks. Pieces are not refilled here, so Count shows how many
 * were lost.
 */
using Game.Board;

namespace Board.Tests;

public class BoosterTests
{
    private static readonly Position Cell = new(1, 1);

    [Theory]
    [InlineData(TSpecialBlock.Normal, GridFlag.None, true)]
    [InlineData(TSpecialBlock.Normal, GridFlag.Cage, true)]
    [InlineData(TSpecialBlock.Normal, GridFlag.TreasureBox, false)]
    [InlineData(TSpecialBlock.Normal, GridFlag.RoundDoor, false)]
    [InlineData(TSpecialBlock.Nut, GridFlag.None, false)]
    [InlineData(TSpecialBlock.Flame, GridFlag.None, false)]
    [InlineData(TSpecialBlock.Max, GridFlag.None, false)]
    [InlineData(TSpecialBlock.Max, GridFlag.Jelly, false)]
    [InlineData(TSpecialBlock.Max, GridFlag.Stone2, true)]
    [InlineData(TSpecialBlock.Max, GridFlag.Chocolate, true)]
    public void TheHammerHitsWhatCanBreak(TSpecialBlock special, GridFlag layer, bool hits)
    {
        // Max in the data stands for no piece: the cell stays empty and there is just the layer to
        // hit.
        BoardGame game = Begin();
        game.Area.MakeBlockFree(Cell);
        game.Area.Playing.AddFlag(Cell, layer);
        if (special != TSpecialBlock.Max)
        {
            // The layer was added after the board began, so the piece is told of it here by hand.
            TestBoard.Put(game.Area, Cell, special, special == TSpecialBlock.Normal ? TBlockColor.Cyan : TBlockColor.None).InitLockState(layer);
        }

        (GridFlag, int) before = (game.Area.Playing.GridData[Cell], Count(game));
        // The question and the deed have to agree, so both are held against the same expectation.
        Assert.Equal(hits, game.CanHammer(Cell));
        Assert.Equal(hits, game.Hammer(Cell));
        TestPlay.Settle(game);

        // A hit shows in the cell's flags or in the number of pieces. An opened cage changes the
        // flags alone, a broken plain piece the count alone; a refused hammer may change neither.
        Assert.Equal(hits, before != (game.Area.Playing.GridData[Cell], Count(game)));
        Assert.Equal(20, game.StepsLeft);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NoHitBeforeOrAfterABlowShieldsSyrup(bool byHammer)
    {
        BoardGame game = Begin();
        LogicBlock syrup = TestBoard.Put(game.Area, Cell, TSpecialBlock.Syrup, TBlockColor.None);
        // Marks the syrup as already hit before the first blow, which must count all the same.
        syrup.HasBeenHit = true;

        Assert.True(game.Hammer(Cell));
        TestPlay.Settle(game);
        Assert.Equal(1, syrup.specialHitCount);

        // The swap turns the top row 11214 into 11124, a match whose middle piece lies right above
        // the syrup. Either way this is the second hit, and the syrup goes.
        Assert.True(byHammer ? game.Hammer(Cell) : game.Swap(new Position(3, 0), new Position(2, 0)));
        TestPlay.Settle(game);
        Assert.False(game.Area.Counters.HasAny(TSpecialBlock.Syrup));
    }

    [Fact]
    public void TheHammerMakesASplittingVirusSplit()
    {
        BoardGame game = Begin();
        TestBoard.Put(game.Area, Cell, TSpecialBlock.FissionVirus, TBlockColor.None);

        Assert.True(game.Hammer(Cell));
        TestPlay.Settle(game);

        Assert.Equal(2, game.Area.Counters.GetSpecialCounter(TSpecialBlock.Virus).currentCount);
    }

    [Fact]
    public void TheColourItemTakesOneColourAndSetsItsSpecialsOff()
    {
        BoardGame game = Begin();
        // The line piece is cyan and clears its row when it is set off. The digits of the picture
        // include no cyan, so these two pieces are all that the item takes by colour.
        TestBoard.Put(game.Area, Cell, TSpecialBlock.EatLineDir1, TBlockColor.Cyan);
        TestBoard.Put(game.Area, new Position(0, 0), TSpecialBlock.Normal, TBlockColor.Cyan);

        Assert.False(game.EatColor(TBlockColor.Bomb));
        Assert.True(game.EatColor(TBlockColor.Cyan));
        TestPlay.Settle(game);

        // The row of five and the one above.
        Assert.Equal(20 - 6, Count(game));
    }

    [Fact]
    public void AnExchangeNeedsNoMatchAndNoNeighbour()
    {
        BoardGame game = Begin();
        LogicBlock far = game.Area.GetBlock(4, 3)!;

        // The bottom right 3 and the top left 1 change places without making a match. The second
        // call comes before the board has settled and is refused.
        Assert.True(game.Exchange(new Position(4, 3), new Position(0, 0)));
        Assert.False(game.Exchange(new Position(4, 3), new Position(0, 0)));
        TestPlay.Settle(game);

        Assert.Equal(new Position(0, 0), far.Cell);
        Assert.Equal((20, 20), (game.StepsLeft, Count(game)));
    }

    [Theory]
    [InlineData(TSpecialBlock.Virus)]
    [InlineData(TSpecialBlock.FissionVirus)]
    [InlineData(TSpecialBlock.SuperVirus)]
    [InlineData(TSpecialBlock.Flame)]
    public void NoVirusOrFlameIsExchanged(TSpecialBlock special)
    {
        BoardGame game = Begin();
        TestBoard.Put(game.Area, Cell, special, TBlockColor.None);

        Assert.False(game.CanExchange(Cell));
        // The barred piece is given once as the first and once as the second cell, since both ends
        // have to be checked.
        Assert.False(game.Exchange(Cell, new Position(4, 3)));
        Assert.False(game.Exchange(new Position(4, 3), Cell));
    }

    [Fact]
    public void BothLinesThroughAnExchangedPieceGo()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage("21345\n16154\n61223\n23452\n34521"));
        TestPlay.Settle(game);

        // The 1 from the corner lands where row 1 becomes 11154 and column 1 has three 1s from the
        // top. The two lines share the cell (1, 1), so 3 + 3 - 1 = 5 pieces go.
        Assert.True(game.Exchange(new Position(4, 4), new Position(1, 1)));
        TestPlay.Settle(game);

        Assert.Equal(25 - 5, Count(game));
    }

    [Fact]
    public void AnExchangedNutLeavesThroughTheExit()
    {
        BoardGame game = Begin();
        TestBoard.Put(game.Area, Cell, TSpecialBlock.Nut, TBlockColor.None);
        game.Area.Playing.AddFlag(new Position(4, 3), GridFlag.FruitExit);

        // Asked about the nut's cell alone, the board says no; the exchange is accepted all the
        // same when the other cell is the exit.
        Assert.False(game.CanExchange(Cell));
        Assert.True(game.Exchange(Cell, new Position(4, 3)));
        TestPlay.Settle(game);

        Assert.False(game.Area.Counters.HasAny(TSpecialBlock.Nut));
    }

    /// <summary>
    /// No three equal pieces lie in line in this picture, so settling removes nothing and the tests
    /// can count from 20.
    /// </summary>
    private static BoardGame Begin()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage("11214\n34532\n52345\n23453"));
        TestPlay.Settle(game);
        return game;
    }

    private static int Count(BoardGame game) => TestBoard.Pieces(game.Area).Count;
}
