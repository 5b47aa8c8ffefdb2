/*
 * Checks that a cage takes a blow in place of the piece inside it. Begin cages one cell in the
 * stage, lets the board settle and then puts the piece under test into that cell, locked. The
 * tests strike it with the hammer, a match or a line, settle the board and compare the piece with
 * what it was before.
 */
using Game.Board;

namespace Board.Tests;

public class CageTests
{
    private static readonly Position Cell = new(1, 1);

    /// <summary>The first hit opens the cage and leaves the piece as it was, the second is for the piece.</summary>
    [Theory]
    [InlineData(TSpecialBlock.Normal)]
    [InlineData(TSpecialBlock.Bomb)]
    [InlineData(TSpecialBlock.RandomBox)]
    [InlineData(TSpecialBlock.WenXiang)]
    [InlineData(TSpecialBlock.Virus)]
    [InlineData(TSpecialBlock.SuperVirus)]
    public void ACageTakesTheHitForItsPiece(TSpecialBlock special)
    {
        BoardGame game = Begin(special);
        LogicBlock piece = game.Area.GetBlock(Cell)!;
        int life = piece.Life;
        int hits = piece.specialHitCount;

        Assert.True(game.Hammer(Cell));
        TestPlay.Settle(game);
        Assert.False(game.Area.Playing.CheckFlag(Cell, GridFlag.Cage));
        Assert.Equal((BlockState.Normal, special, hits), (piece.CurState, piece.special, piece.specialHitCount));
        Assert.Equal(life, piece.Life);

        // Aims at the piece's own cell, since a freed piece is no longer held in place.
        Assert.True(game.Hammer(piece.Cell));
        TestPlay.Settle(game);
        // One difference among the three values is enough, because kinds differ in how a hit
        // shows: in life, in kind or in the hit count.
        Assert.NotEqual((life, special, hits), (piece.Life, piece.special, piece.specialHitCount));
    }

    /// <summary>Neither a match beside it nor a line gets incense out of its cage; the line opens it.</summary>
    [Fact]
    public void NothingLeavesAnEmptyCage()
    {
        BoardGame game = Begin(TSpecialBlock.WenXiang);
        // The top row becomes 11124, and the match passes right above the cage.
        Assert.True(game.Swap(new Position(2, 0), new Position(3, 0)));
        TestPlay.Settle(game);
        Assert.Equal(BlockState.Locked, game.Area.GetBlock(Cell)!.CurState);

        // The line piece stands in the cage's row, so its line runs through the cage.
        TestBoard.Put(game.Area, new Position(4, 1), TSpecialBlock.EatLineDir1, TBlockColor.Cyan);
        Assert.True(game.Hammer(new Position(4, 1)));
        TestPlay.Settle(game);
        Assert.Equal((TSpecialBlock.WenXiang, BlockState.Normal), (game.Area.GetBlock(Cell)!.special, game.Area.GetBlock(Cell)!.CurState));
    }

    private static BoardGame Begin(TSpecialBlock special)
    {
        StageData stage = TestBoard.Stage("11214\n34532\n52345\n23453");
        stage.GridData[Cell] |= GridFlag.Cage;
        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        // Cyan is not in the picture, so a coloured piece can't match its neighbours.
        TBlockColor color = SepcialDropConfig.Of(special).hasColor ? TBlockColor.Cyan : TBlockColor.None;
        // The new piece replaces the one that was caged at the start, so it has to be locked by
        // hand.
        TestBoard.Put(game.Area, Cell, special, color).InitLockState(GridFlag.Cage);
        return game;
    }
}
