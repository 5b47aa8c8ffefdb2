using Foundation;

namespace Game.Board;

/// <summary>Checks for developers, each played out on a copy by the real rules. The game itself never needs them.</summary>
public static class MoveEvaluation
{
    private const int MostTicks = 10 * Ticks.PerSecond;
    private const int MostSeeds = 100;
    private const double MostRealSeconds = 0.2;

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

    /// <summary>
    /// Tries the running turn with other seeds, and lets the game go on with the one that leaves the best move, if
    /// that is more than a lone rainbow.
    /// </summary>
    /// <param name="clock">Its real time ends a search that takes too long.</param>
    public static void AICalc(BoardGame game, Clock clock)
    {
        Log.Info("AI Trying");
        double start = clock.RealTime;
        int first = game.Area.GameSeed.GetSeed();
        (int Score, int Seed) best = (0, first);
        bool settled = false;
        for (int i = 0; i < MostSeeds; i++)
        {
            BoardGame copy = game.Copy();
            copy.Reseed(first + i);
            settled = PlayTurn(copy);
            int score = settled ? new MoveEstimate(copy.Area).EstimateAIScore() : 0;
            best = score > best.Score ? (score, first + i) : best;
            if (clock.RealTime - start > MostRealSeconds)
            {
                Log.Info("AI Timeout");
                break;
            }
        }

        if (settled && best.Score > MoveEstimate.Rainbow)
        {
            Log.Info("AI works!!!!");
            game.Reseed(best.Seed);
        }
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
