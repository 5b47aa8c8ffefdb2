using Game.Board;

namespace Board.Tests;

/// <summary>Plays games as the window does: by ticks and inputs alone.</summary>
internal static class TestPlay
{
    /// <summary>A whole game on a stage, already begun. A goal that nobody reaches keeps it going.</summary>
    public static BoardGame Begin(StageData stage, IBoardListener? listener = null, BoardSettings? settings = null)
    {
        var game = new BoardGame(TestBoard.Endless(stage), 1, settings ?? TestBoard.Settings, listener: listener);
        game.Start();
        return game;
    }

    /// <summary>Ticks until the board rests; a board that never does is a failure.</summary>
    public static void Settle(BoardGame game)
    {
        for (int i = 0; i < 3000; i++)
        {
            game.Tick();
            if (game.IsOver || game.IsTurnOver && !game.Area.Turn.NeedCheckStageFinished)
            {
                return;
            }
        }

        Assert.Fail($"Never came to rest: {game.Flow}, effect {game.Area.Phase.Effect}");
    }

    /// <summary>Makes the move that a hint would show; false when there is none.</summary>
    public static bool PlayHint(BoardGame game)
    {
        GameArea area = game.Area;
        if (!area.Hints.Help())
        {
            return false;
        }

        List<Position> hint = [.. area.HelpBlocks];
        if (hint.Count == 2)
        {
            return game.Swap(hint[0], hint[1]);
        }

        foreach (TDirection direction in GameUitil.Around)
        {
            Position to = hint[0].GoTo(direction);
            if (game.CanSwap(hint[0], to) && Matches(area, hint[0], to))
            {
                return game.Swap(hint[0], to);
            }
        }

        return false;
    }

    private static bool Matches(GameArea area, Position from, Position to)
    {
        area.ExchangeBlock(from, to);
        bool matches = area.MatchFinder.CheckEatLine(to, new Match());
        area.ExchangeBlock(from, to);
        return matches;
    }
}
