/*
 * Plays a stage through simulated fingers and checks which swaps reach the game's list of inputs.
 * xUnit builds a new instance for each test, so the constructor starts a stage before each one.
 * Tests send gestures through Touch, Swipe, Drag or single Finger events, then compare Swaps,
 * which is empty as long as no swap was recorded, or read the statistics kept about the player.
 */
using System.Numerics;
using Engine.Device;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Play;

public sealed class TouchTests : HeadlessGame
{
    private static readonly Position Blue = new(3, 4);
    private static readonly Position Beside = new(4, 4);
    private static readonly Position Stone = new(0, 6);

    private readonly StageTry _stage;

    public TouchTests() => _stage = StartInStage("trials/fenced");

    private string Swaps => string.Join(' ', _stage.Game.Inputs.Where(input => input.Act == BoardAct.Swap).Select(input => $"{input.From}>{input.To}"));

    [Fact]
    public void ASwipeSwapsOnceItIsLongEnoughAndOnlyOnce()
    {
        // The threshold lies between this drag and the one of 28 below: from the same piece, 27
        // swaps nothing and 28 does.
        Drag(Blue, new Vector2(27, 0));
        Drag(new Position(5, 0), new Vector2(60, 0));
        Assert.Equal("", Swaps);
        Assert.Equal(0, _stage.Statistics.wrongClickCount);

        // Equally far on both axes, the drag counts as vertical: 1,1 swaps with 1,2 and not with a
        // neighbour in its row.
        Drag(new Position(1, 1), new Vector2(-30, 30));
        PlayUntilBoard();
        Vector2 start = StageHand.PointOf(_stage, Blue);
        Finger(InputKind.Press, start);
        Finger(InputKind.Move, start + new Vector2(28, 0));
        PlayUntilBoard();
        // The finger is still down after its swap. These longer moves must add no second one, so a
        // new swap needs a new press.
        Finger(InputKind.Move, start + new Vector2(70, 0));
        Finger(InputKind.Move, start + new Vector2(140, 0));

        Assert.Equal("1,1>1,2 3,4>4,4", Swaps);
    }

    [Fact]
    public void TwoTapsSwapNeighboursAndMoveTheChoiceOtherwise()
    {
        Touch(new Position(5, 0));
        Touch(new Position(6, 0));
        // 2,3 and 3,4 touch only at a corner, so the second tap moves the choice to Blue. The tap
        // on Beside then swaps from there.
        Touch(new Position(2, 3));
        Touch(Blue);
        Assert.Equal("", Swaps);
        Assert.True(_stage.View.Node.Find("SelectFrame")!.Active);

        Touch(Beside);
        Assert.Equal("3,4>4,4", Swaps);
        Assert.False(_stage.View.Node.Find("SelectFrame")!.Active);
    }

    [Fact]
    public void ATouchWhoseStartWasRefusedIsNoTap()
    {
        // Blue is chosen first so that a release wrongly taken for a tap would show up as 3,4>4,4.
        Touch(Blue);
        GameLogic.Singleton.PauseGame();
        Finger(InputKind.Press, StageHand.PointOf(_stage, Beside));
        GameLogic.Singleton.ResumeGame(needShowUI: false);
        Finger(InputKind.Release, StageHand.PointOf(_stage, Beside));

        Assert.Equal("", Swaps);
    }

    [Fact]
    public void ADragFromAStoneLeavesThePieceOfTheTouchBeforeAlone()
    {
        // 15 is too short to swap, and 30 would be enough. If the second drag still used the piece
        // of the first, Blue would swap.
        Drag(Blue, new Vector2(15, 0));
        Drag(Stone, new Vector2(30, 0));

        Assert.Equal("", Swaps);
    }

    [Fact]
    public void TheThirdTouchOnNoPieceTellsOfAStrugglingPlayer()
    {
        // The object is fetched once and read again after the third touch, so it must show later
        // changes. A drag that starts on no piece counts like a tap.
        SavedNumbers told = LocalUser.Current.HardScoresCountArray;
        Touch(Stone);
        Drag(new Position(1, 6), new Vector2(-40, 0));
        Assert.Equal(0, told[(int)HardScores.WrongClick]);

        Touch(Stone);
        Assert.Equal(1, told[(int)HardScores.WrongClick]);
    }

    [Fact]
    public void NothingIsSwappedWhileAnItemIsAimed()
    {
        GlobalVars.UsingItem = PurchasedItem.ItemInGame_Resort;
        Swipe(Blue, Beside);
        Touch(Blue);
        Touch(Beside);

        Assert.Equal("", Swaps);
    }

    [Fact]
    public void AnExchangeByTheItemIsNoWrongMoveButARefusedSwapIs()
    {
        int done = 0;
        // Counted before the exchange and compared at 1,0 afterwards, to show that the moved piece
        // neither gained nor lost child nodes.
        int objects = _stage.View.Pieces.At(default)!.Node.Children.Count;
        _stage.Items.SelectFirstExchangeBlock(new Position(0, 0));
        Assert.True(_stage.Items.SelectSecondExchangeBlock(new Position(1, 0), () => done++));
        Play(1.5);
        Assert.Equal((1, 0, 20), (done, _stage.Statistics.wrongMoveTotalCount, _stage.Game.StepsLeft));
        Assert.Equal(objects, _stage.View.Pieces.At(new Position(1, 0))!.Node.Children.Count);
        Assert.Null(_stage.View.FindFault());

        // Two refused swaps in a row raise the stage's total to 2, but the player's hard score
        // only to 1.
        for (int i = 0; i < 2; i++)
        {
            Swipe(new Position(0, 0), new Position(1, 0));
            PlayUntilBoard();
        }

        Assert.Equal(2, _stage.Statistics.wrongMoveTotalCount);
        Assert.Equal(1, LocalUser.Current.HardScoresCountArray[(int)HardScores.WrongMove]);
    }

    [Fact]
    public void ATouchEndsTheBannerAndTheGameCountsOnce()
    {
        RestartStage(_stage.Number);
        Play(0.3);
        Assert.False(StageTry.Current!.Start.HasStarted);
        Assert.Equal(1, LocalUser.Current.GameStatistics!.PlayCount);

        // The restarted try is read from StageTry.Current, because _stage still holds the one from
        // the constructor.
        Touch(Stone);
        Assert.True(StageTry.Current.Start.HasStarted);
        Play(3);
        Assert.Equal(2, LocalUser.Current.GameStatistics.PlayCount);
    }

    private void Drag(Position from, Vector2 way)
    {
        Vector2 start = StageHand.PointOf(_stage, from);
        Finger(InputKind.Press, start);
        Finger(InputKind.Move, start + way);
        Finger(InputKind.Release, start + way);
    }
}
