using System.Collections.Concurrent;
using Foundation;
using Game.Board;

namespace Board.Tests;

public class GravityTests
{
    [Fact]
    public void AColumnFallsInOneGoAndIsRefilledFromTheBottomUp()
    {
        StageData stage = TestBoard.Stage("1\n.\n2\n.\n.");
        stage.ExtendBirths[0] = [TSpecialBlock.Normal];
        GameArea area = TestBoard.Area(stage);

        Assert.True(area.Gravity.DropDown());

        Assert.Equal(TBlockColor.Green, area.GetBlock(0, 4)!.color);
        Assert.Equal(new Position(0, 2), area.GetBlock(0, 4)!.droppingFrom);
        Assert.Equal(TBlockColor.Purple, area.GetBlock(0, 3)!.color);
        Assert.Equal([420, 210, 0], new[] { 0, 1, 2 }.Select(y => area.GetBlock(0, y)!.DropingStartTime));
        Assert.Equal(5, area.DropingBlockCount);
        Assert.True(area.Counters.Recount());
    }

    [Theory]
    [InlineData("1#\n#.", "", true)]
    [InlineData("#1\n.#", "", true)]
    [InlineData("1\n.", "rope 0,0 Down", false)]
    [InlineData("1\n.", "rope 0,1 Up", false)]
    [InlineData("1#\n#.", "rope 0,0 Down Right", false)]
    [InlineData("1.\n.#", "rope 0,0 Down", false)]
    [InlineData("1\n#\n.", "portal 0,0 0,2", true)]
    [InlineData("1\n#\n.", "portal 0,0 0,2|rope 0,2 Down", false)]
    public void APieceFallsWhereTheWayIsFree(string picture, string links, bool falls)
    {
        BoardGame game = TestPlay.Begin(StageSource.Parse(Source(picture, links)));

        TestPlay.Settle(game);

        string[] rows = picture.Split('\n');
        int y = Array.FindIndex(rows, row => row.Contains('.'));
        LogicBlock? fallen = game.Area.GetBlock(rows[y].IndexOf('.'), y);
        Assert.Equal(falls, fallen is not null);
    }

    [Fact]
    public void StraightFallsComeBeforeSlidesAndTheSideChangesWithEachPass()
    {
        // The gap under the hole can only be filled from a side: first from the left.
        GameArea area = TestBoard.Area(StageSource.Parse(Source("1#2\n3.4\n5.6")));
        area.Gravity.DropDown();
        Assert.Equal(TBlockColor.Purple, area.GetBlock(1, 1)!.color);
        Assert.False(area.Drop.DropFromLeft);

        // Nothing slides in over the piece that still falls there.
        Assert.False(area.Gravity.DropDown());
        Land(area);
        Assert.Equal(TBlockColor.Purple, area.GetBlock(1, 2)!.color);
        Assert.Equal(TBlockColor.Green, area.GetBlock(1, 1)!.color);
    }

    /// <summary>Looks at every piece after every tick, as the window does.</summary>
    [Theory]
    [InlineData("colors")]
    [InlineData("rope")]
    [InlineData("stone")]
    [InlineData("belt")]
    public void WhatFallsIsNeverSeenToJump(string name)
    {
        const int fastest = 24;
        BoardGame game = TestPlay.Begin(MechanicsTests.Load(name));
        Dictionary<(int, int), Position> seen = [];
        for (int tick = 0; tick < 3000 && !game.IsOver; tick++)
        {
            game.Tick();
            Dictionary<(int, int), Position> now = [];
            foreach (Position cell in game.Area.Range)
            {
                if (game.Area.GetBlock(cell) is { } piece && piece.IsDroping() && piece.y_move > -1000)
                {
                    var place = new Position((cell.x * GameArea.CellSize) + piece.x_move, (cell.y * GameArea.CellSize) + piece.y_move);
                    now[(piece.Number, piece.Life)] = place;
                    if (seen.TryGetValue((piece.Number, piece.Life), out Position last))
                    {
                        Assert.InRange(place.y - last.y, 0, fastest);
                        Assert.InRange(Math.Abs(place.x - last.x), 0, fastest);
                    }
                }
            }

            seen = now;
            if (game.Flow == TGameFlow.EGameState_Playing && game.Area.IsAtRest)
            {
                TestPlay.PlayHint(game);
            }
        }
    }

    [Fact]
    public void ABoardRestsEvenWhereAPortalLeadsBackToItself()
    {
        BoardGame game = TestPlay.Begin(StageSource.Parse(Source("1\n.\n2\n3", "portal 0,3 0,0")));

        TestPlay.Settle(game);

        Assert.Equal(3, Enumerable.Range(0, 4).Count(y => game.Area.GetBlock(0, y) is not null));
    }

    [Fact]
    public void APortalEndWithoutAnEntranceIsReportedOnce()
    {
        StageData stage = StageSource.Parse(Source("1\n.\n2\n3"));
        stage.AddFlag(new Position(0, 1), GridFlag.PortalEnd);
        stage.LoadedStageNum = 77;
        var log = new ConcurrentQueue<LogEntry>();

        Log.Written += log.Enqueue;
        TestPlay.Settle(TestPlay.Begin(stage));
        Log.Written -= log.Enqueue;

        Assert.Single(log, entry => entry.Event == "PortalToMap Not Have The Key:10Stage:77Position:0,1");
    }

    [Fact]
    public void ANutLeavesWhereItLandsOnAnExit()
    {
        StageData stage = StageSource.Parse("""
            steps 9
            goal 1 Nut1

            board
              .
              .
              x
              x = FruitExit

            pieces
              n
              .
              .
              n = Nut Red
            """);
        BoardGame game = TestPlay.Begin(stage);

        TestPlay.Settle(game);

        Assert.Null(game.Area.GetBlock(0, 2));
        Assert.Equal(1, game.Area.Playing.CollectCount[0]);
    }

    private static string Source(string picture, string links = "") => $"""
        steps 9
        board
        {string.Join('\n', picture.Split('\n').Select(row => "  " + string.Concat(row.Select(cell => cell == '#' ? '#' : '.'))))}
        pieces
        {string.Join('\n', picture.Split('\n').Select(row => "  " + row.Replace('#', '.')))}
        {links.Replace('|', '\n')}
        """;

    private static void Land(GameArea area)
    {
        for (int i = 0; i < 100 && area.DropingBlockCount > 0; i++)
        {
            area.CurTime += 20;
            area.Gravity.ProcessDropDownMove();
            area.Gravity.ProcessDropDown();
        }
    }

    [Fact]
    public void PiecesFollowTheCellsThatAnEditorAddsAndTakesAway()
    {
        BoardGame game = TestPlay.Begin(TestBoard.Stage("11214\n34532\n52345"));
        TestPlay.Settle(game);
        StageData stage = game.Area.Playing;
        stage.AddFlag(new Position(7, 2), GridFlag.GenerateCap);
        stage.ExtendBirths[27] = [TSpecialBlock.Normal];
        stage.GridData[0, 0] = GridFlag.None;

        game.Area.FitRange();
        game.Area.Settling.Request();
        TestPlay.Settle(game);

        Assert.Equal(new PlayRange(0, 7, 0, 2), game.Area.Range);
        Assert.NotNull(game.Area.GetBlock(7, 2));
        Assert.Null(game.Area.GetBlock(0, 0));
    }
}
