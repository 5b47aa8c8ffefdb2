using Foundation;
using Game.Board;

namespace Game.IngameUi;

/// <summary>Tries the swap of a lesson on a copy of the game: a booster or another stage may have put other pieces there.</summary>
internal static class TaughtSwap
{
    private const int LongestTurn = 60 * Ticks.PerSecond;

    /// <summary>The game as it rests after the swap; none if the board refuses it, or it makes nothing.</summary>
    public static BoardGame? Try(BoardGame game, FTUEData item)
    {
        BoardGame copy = game.Copy();
        copy.HoldForTutorial(false);
        Settle(copy);
        int steps = copy.StepsLeft;
        if (!copy.Area.Range.Contains(item.from) || !copy.Area.Range.Contains(item.to) || !copy.Swap(item.from, item.to))
        {
            return null;
        }

        Settle(copy);
        return copy.StepsLeft != steps ? copy : null;
    }

    private static void Settle(BoardGame game)
    {
        for (int left = LongestTurn; left > 0 && !game.IsTurnOver && !game.IsOver; left--)
        {
            game.Tick();
        }
    }
}
