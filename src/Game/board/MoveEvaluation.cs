using Foundation;

namespace Game.Board;

/// <summary>Checks for developers, each played out on a copy by the real rules. The game itself never needs them.</summary>
public static class MoveEvaluation
{
    private const int MostTicks = 10 * Ticks.PerSecond;

    /// <summary>The swap with which one more step would have won a game that ran out of them; null when there was none.</summary>
    public static (Position From, Position To)? AICheckFUUU(BoardGame game)
    {
        foreach (Position from in game.Area.Range)
        {
            foreach (TDirection direction in GameUitil.Around)
            {
                Position to = from.GoTo(direction);
                if (AICheckFUUU(game, from, to))
                {
                    Log.Info($"Get FUUU in {from}  {to}");
                    return (from, to);
                }
            }
        }

        return null;
    }

    /// <summary>What the board will look like when the turn is over, as its <see cref="CalcAICode"/>; 0 = it takes too long.</summary>
    public static int AITest(BoardGame game)
    {
        BoardGame copy = game.Copy();
        return PlayTurn(copy) ? CalcAICode(copy.Area) : 0;
    }

    /// <summary>A cheap fingerprint of a settled board.</summary>
    public static int CalcAICode(GameArea area)
    {
        int code = 0;
        foreach (Position cell in area.Range)
        {
            code += (int)(area.GetBlock(cell)?.color ?? TBlockColor.None) * (cell.x + cell.y);
        }

        return code;
    }

    private static bool AICheckFUUU(BoardGame game, Position from, Position to)
    {
        BoardGame copy = game.Copy();
        return copy.Continue(1) && copy.Swap(from, to) && PlayTurn(copy) && copy.Area.Goals.IsStageFinish();
    }

    private static bool PlayTurn(BoardGame copy)
    {
        for (int i = 0; i < MostTicks; i++)
        {
            copy.Tick();
            if (!copy.Area.Turn.Dropping && copy.Area.IsAtRest)
            {
                return true;
            }
        }

        Log.Error("AI time out");
        return false;
    }
}
