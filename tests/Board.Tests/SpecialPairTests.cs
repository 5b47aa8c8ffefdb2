/*
 * Tests which cells the specials take, alone and in pairs, against drawn pictures, and where
 * flying bombs go and what they carry. Begin makes a settled board without lines, Set places the
 * named specials, fires them by hammer or swap and lets the board settle. The nested listeners
 * record the callbacks on the way: Eaten draws the cells that went, and Flights keeps launches and
 * landings. Each listener gathers over one whole game, so a test needs a new one.
 */
using Game.Board;

namespace Board.Tests;

/// <summary>What the specials take, alone under the hammer and in every pair.</summary>
public class SpecialPairTests
{
    private const int Size = 7;

    /// <summary>
    /// # goes, . stays. The first of a pair is moved to the right onto the middle. All are cyan, as are two plain
    /// pieces at 1,1 and 5,5 for the rainbow to work on. Chance turns those into a column and a row.
    /// </summary>
    private const string Taken = """
        Column          Row             Cross           Bomb            Rainbow+Plain   Plain+Rainbow   Rainbow+Rainbow
        ...#...         .......         #.....#         .......         .......         .......         #######
        ...#...         .......         .#...#.         ...#...         .#.....         .#.....         #######
        ...#...         .......         ..#.#..         ..###..         .......         .......         #######
        ...#...         #######         ...#...         .#####.         ..##...         ..##...         #######
        ...#...         .......         ..#.#..         ..###..         .......         .......         #######
        ...#...         .......         .#...#.         ...#...         .....#.         .....#.         #######
        ...#...         .......         #.....#         .......         .......         .......         #######

        Column+Row      Column+Column   Cross+Column    Bomb+Cross      Cross+Cross     Bomb+Bomb       Bomb+Column
        ...#...         ...#...         #..#..#         #..#..#         #..#..#         ...#...         ..###..
        ...#...         ...#...         .#.#.#.         .#.#.#.         .#.#.#.         ..###..         ..###..
        ...#...         ...#...         ..###..         ..###..         ..###..         .#####.         #######
        #######         #######         #######         #######         #######         #######         #######
        ...#...         ...#...         ..###..         ..###..         ..###..         .#####.         #######
        ...#...         ...#...         .#.#.#.         .#.#.#.         .#.#.#.         ..###..         ..###..
        ...#...         ...#...         #..#..#         #..#..#         #..#..#         ...#...         ..###..

        Row+Bomb        Rainbow+Bomb    Cross+Rainbow   Rainbow+Column
        ..###..         ###....         #.#...#         .##....
        ..###..         ####...         .#...#.         .##....
        #######         ####...         #.#.#..         .##....
        #######         ######.         ..##...         .###...
        #######         .######         ..#.#.#         .##....
        ..###..         ..#####         .#...#.         #######
        ..###..         ....###         #...#.#         .##....
        """;

    /// <summary>
    /// One cell left of Middle. A swap sends the first of a pair to Middle and the second back
    /// here, which is why Rainbow+Column clears column 2: the column special fires from this cell,
    /// not from where it was placed.
    /// </summary>
    private static readonly Position From = new(2, 3);
    private static readonly Position Middle = new(3, 3);

    public static TheoryData<string, string> Cases() => Pictures.Parse(Taken);

    [Theory]
    [MemberData(nameof(Cases))]
    public void SpecialsTake(string names, string picture)
    {
        var eaten = new Eaten();
        BoardGame game = Begin(eaten);

        Set(game, names);

        // Cells are drawn as (x, y) with y going down. For Rainbow+Column, column 1 comes from the
        // plain piece at 1,1, row 5 from the one at 5,5, column 2 from the special itself, and the
        // single cell at 3,3 is the rainbow.
        Assert.Equal(picture, eaten.Draw());
        // A swap costs one of the 20 steps, the hammer none.
        Assert.Equal(names.Contains('+') ? 19 : 20, game.StepsLeft);
        Assert.True(game.Area.Counters.Recount());
    }

    /// <summary>The first flies from where it was moved to, and carries the other along.</summary>
    [Theory]
    [InlineData("Fly", "Normal")]
    [InlineData("Fly+Fly", "Normal Normal Normal")]
    [InlineData("Fly+Column", "EatLineDir0")]
    [InlineData("Row+Fly", "EatLineDir1")]
    [InlineData("Cross+Fly", "XBomb")]
    [InlineData("Fly+Bomb", "Bomb")]
    [InlineData("Rainbow+Fly", "Normal Normal Normal")]
    public void FlyingBombsCarry(string names, string carried)
    {
        var flights = new Flights();
        BoardGame game = Begin(flights);

        Set(game, names);

        Assert.Equal(carried, string.Join(' ', flights.Launched.Select(flight => flight.Carried)));
        // No two bombs of one launch may pick the same target, or one of them would be wasted.
        Assert.Equal(flights.Launched.Count, flights.Launched.Select(flight => flight.Target).Distinct().Count());
        // Compares order as well as cells: bombs have to land in the order in which they were
        // launched.
        Assert.Equal(flights.Launched.Select(flight => flight.Target), flights.Landed);
        Assert.Empty(flights.GoneBefore);
        Assert.True(game.Area.Counters.Recount());
    }

    /// <summary>A line that the rainbow sets off runs over its other pieces, and still they hit what lies beside them.</summary>
    [Fact]
    public void WhatARainbowTakesHitsAround()
    {
        // The cyan row special at 0,0 and the plain cyan piece at 3,0 share the top row, and the
        // stone at 3,1 lies right below the plain piece. The line from 0,0 therefore runs over a
        // piece that the rainbow takes as well.
        StageData stage = TestBoard.Stage("12345\n34512\n51234");
        stage.GridData[3, 1] = GridFlag.NotGenerateCap | GridFlag.Stone2;
        stage.ColorArray.Remove(31);
        BoardGame game = TestPlay.Begin(stage);
        TestPlay.Settle(game);
        TestBoard.Put(game.Area, new Position(0, 0), TSpecialBlock.EatLineDir1, TBlockColor.Cyan);
        TestBoard.Put(game.Area, new Position(3, 0), TSpecialBlock.Normal, TBlockColor.Cyan);
        TestBoard.Put(game.Area, new Position(2, 2), TSpecialBlock.Rainbow, TBlockColor.Cyan);

        game.Area.ColorSweeps.EatAColor(TBlockColor.Cyan, new Position(2, 2), bExchange: false, 0);
        TestPlay.Settle(game);

        // Stone2 has come down to Stone, so the stone was hit exactly once: not missed because the
        // line got there first, and not hit a second time by it.
        Assert.Equal(GridFlag.Stone, game.Area.Playing.GridData[3, 1] & GridFlag.AnyStone);
    }

    private static BoardGame Begin(IBoardListener listener)
    {
        var rows = new string[Size];
        for (int y = 0; y < Size; y++)
        {
            // Neighbours differ by 1 along a row and by 2 down a column, modulo 5, so no two equal
            // digits touch. The first rows are 1234512 and 3451234. Without a line nothing falls
            // while the board settles, which Eaten relies on.
            rows[y] = string.Concat(Enumerable.Range(0, Size).Select(x => (x + 2 * y) % 5 + 1));
        }

        BoardGame game = TestPlay.Begin(TestBoard.Stage(string.Join('\n', rows)), listener);
        TestPlay.Settle(game);
        // Put in after settling, so that the board is at rest when the specials join it.
        TestBoard.Put(game.Area, new Position(1, 1), TSpecialBlock.Normal, TBlockColor.Cyan);
        TestBoard.Put(game.Area, new Position(5, 5), TSpecialBlock.Normal, TBlockColor.Cyan);
        return game;
    }

    private static void Set(BoardGame game, string names)
    {
        TSpecialBlock[] specials = [.. names.Split('+').Select(Special)];
        // The last name goes to Middle. For a single name it is the only one, and the hammer
        // strikes it there.
        TestBoard.Put(game.Area, Middle, specials[^1], TBlockColor.Cyan);
        if (specials.Length == 1)
        {
            Assert.True(game.Hammer(Middle));
        }
        else
        {
            TestBoard.Put(game.Area, From, specials[0], TBlockColor.Cyan);
            Assert.True(game.Swap(From, Middle));
        }

        TestPlay.Settle(game);
    }

    /// <summary>
    /// Plain has no entry of its own and falls through to Normal, as would any other name that
    /// isn't listed.
    /// </summary>
    private static TSpecialBlock Special(string name) => name switch
    {
        "Column" => TSpecialBlock.EatLineDir0,
        "Row" => TSpecialBlock.EatLineDir1,
        "Cross" => TSpecialBlock.XBomb,
        "Bomb" => TSpecialBlock.Bomb,
        "Rainbow" => TSpecialBlock.Rainbow,
        "Fly" => TSpecialBlock.FlyBomb,
        _ => TSpecialBlock.Normal,
    };

    /// <summary>Draws what is eaten before anything falls.</summary>
    private sealed class Eaten : SilentListener
    {
        /// <summary>
        /// A set, because the rays of two specials may cross and report the same cell twice.
        /// </summary>
        private readonly HashSet<Position> _cells = [];
        /// <summary>
        /// Stays true from the first landing on. Later pieces stand in cells they have fallen into,
        /// and chains they set off would blur the picture.
        /// </summary>
        private bool _hasFallen;

        public override void PieceEating(LogicBlock piece, int delay)
        {
            if (!_hasFallen)
            {
                _cells.Add(piece.Cell);
            }
        }

        public override void PieceLanded(LogicBlock piece) => _hasFallen = true;

        public string Draw() => string.Join('\n', Enumerable.Range(0, Size).Select(
            y => string.Concat(Enumerable.Range(0, Size).Select(x => _cells.Contains(new Position(x, y)) ? '#' : '.'))));
    }

    /// <summary>
    /// Records flights in the order of the callbacks, so that launches and landings can be compared
    /// one by one.
    /// </summary>
    private sealed class Flights : SilentListener
    {
        public List<(TSpecialBlock Carried, Position Target)> Launched { get; } = [];

        public List<Position> Landed { get; } = [];

        /// <summary>Pieces that burst while their bomb was still on its way.</summary>
        public List<Position> GoneBefore { get; } = [];

        public override void FlyBombLaunched(Position from, Position to, TSpecialBlock carried, TBlockColor color, int delay, int flight) =>
            Launched.Add((carried, to));

        public override void FlyBombLanded(Position cell, TSpecialBlock carried) => Landed.Add(cell);

        public override void PieceEatStarted(LogicBlock piece)
        {
            // Goes by cell, not by piece: a burst on a target counts as too early until a landing
            // there has been reported. The game therefore has to report a landing before the piece
            // under it starts to go.
            if (Launched.Exists(flight => flight.Target == piece.Cell) && !Landed.Contains(piece.Cell))
            {
                GoneBefore.Add(piece.Cell);
            }
        }
    }
}
