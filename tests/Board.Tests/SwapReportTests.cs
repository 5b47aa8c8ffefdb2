/*
 * Checks which of a player's actions the game reports to its listener, and how often. The
 * constructor starts a game on Picture and lets it settle, so a hint is there before the first
 * swap. Each test changes a few pieces, swaps through the helper, which waits until the board
 * rests, and compares the lines that Reports wrote down. As xunit builds a new instance for each
 * case, no line carries over from another.
 */
using Game.Board;

namespace Board.Tests;

/// <summary>What the listener learns of the player's own doing, as against the board's.</summary>
public class SwapReportTests
{
    /// <summary>Bringing 2,1 up makes four in a row, which the hint shows; bringing 0,3 down makes three.</summary>
    private const string Picture = "11215\n34132\n52345\n63453\n26624";

    private readonly Reports _heard = new();
    private readonly BoardGame _game;

    public SwapReportTests()
    {
        _game = TestPlay.Begin(TestBoard.Stage(Picture), _heard);
        TestPlay.Settle(_game);
    }

    /// <summary>
    /// The 4 is the length of the hinted line, also when the player makes a different match. The
    /// third case is the second with its cells the other way round and must report the same.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 2, 0, "matched EatLineDir0, hinted 4")]
    [InlineData(0, 3, 0, 4, "matched Normal, hinted 4")]
    [InlineData(0, 4, 0, 3, "matched Normal, hinted 4")]
    public void AMatchIsJudgedByTheHintThatItsSwapCleared(int x, int y, int toX, int toY, string report)
    {
        Swap(new(x, y), new(toX, toY));

        Assert.Equal([report], _heard.Lines);
    }

    [Theory]
    [InlineData(TSpecialBlock.Bomb, true)]
    [InlineData(TSpecialBlock.XBomb, true)]
    [InlineData(TSpecialBlock.EatLineDir1, true)]
    [InlineData(TSpecialBlock.FlyBomb, false)]
    public void ASpecialInTheMatchIsFiredByTheSwap(TSpecialBlock special, bool counts)
    {
        // Cyan is the colour of the 6 that lies there, so the row of three sixes still comes about
        // and now holds the special.
        TestBoard.Put(_game.Area, new(1, 4), special, TBlockColor.Cyan);

        Swap(new(0, 3), new(0, 4));

        Assert.Equal(counts ? ["matched Normal, hinted 4", "fired"] : ["matched Normal, hinted 4"], _heard.Lines);
    }

    [Fact]
    public void APairIsFiredOnceWhateverItSetsOff()
    {
        // The bombs take the colours of the pieces they replace, so the exchange makes no line and
        // nothing is reported as matched. The XBomb lies right below 3,2, where the blast of the
        // pair reaches it, and must not add a second report.
        TestBoard.Put(_game.Area, new(2, 2), TSpecialBlock.Bomb, TBlockColor.Blue);
        TestBoard.Put(_game.Area, new(3, 2), TSpecialBlock.Bomb, TBlockColor.Yellow);
        TestBoard.Put(_game.Area, new(3, 3), TSpecialBlock.XBomb, TBlockColor.Red);

        Swap(new(2, 2), new(3, 2));

        Assert.Equal(["fired"], _heard.Lines);
    }

    [Fact]
    public void OfTwoMatchesOnlyTheFirstIsTheSwapsOwn()
    {
        // With two greens at 1,3 and 2,3, the swap completes two rows at once: three greens in row
        // 3 and three sixes in row 4.
        TestBoard.Put(_game.Area, new(1, 3), TSpecialBlock.Normal, TBlockColor.Green);
        TestBoard.Put(_game.Area, new(2, 3), TSpecialBlock.Normal, TBlockColor.Green);

        Swap(new(0, 3), new(0, 4));

        Assert.True(_heard.Matches >= 2);
        Assert.Single(_heard.Lines);
    }

    [Fact]
    public void AnExchangeIsNoWrongMoveAndItsMatchNotThatOfTheSwapBefore()
    {
        // Makes no line, so it is taken back and reported as refused. Coming right before the
        // exchange, it would show whether the next match is still put down to a swap.
        Swap(new(4, 0), new(4, 1));
        Assert.False(_game.Area.IsUsingExchangeItem);

        Assert.True(_game.Exchange(new(0, 3), new(0, 4)));
        Assert.True(_game.Area.IsUsingExchangeItem);
        TestPlay.Settle(_game);

        // The exchange did make a match, so the missing "matched" line below means that it wasn't
        // reported as the player's swap.
        Assert.True(_heard.Matches > 0);
        Assert.Equal(["refused", "exchanged 0,3 0,4"], _heard.Lines);
    }

    private void Swap(Position from, Position to)
    {
        // True means that the swap has begun, not that it makes a match: a refused one passes here
        // too.
        Assert.True(_game.Swap(from, to));
        TestPlay.Settle(_game);
    }

    private sealed class Reports : SilentListener
    {
        public List<string> Lines { get; } = [];

        public int Matches { get; private set; }

        public override void SwapMatched(TSpecialBlock made, int hinted) => Lines.Add($"matched {made}, hinted {hinted}");

        public override void SwapFiredSpecial() => Lines.Add("fired");

        public override void SwapRefused(Position from, Position to, int duration) => Lines.Add("refused");

        public override void ExchangeEnded(Position from, Position to) => Lines.Add($"exchanged {from} {to}");

        /// <summary>
        /// Counted apart from Lines, since chains set off by random new pieces would upset the
        /// exact lists.
        /// </summary>
        public override void ComboGrew(int combo) => Matches++;
    }
}
