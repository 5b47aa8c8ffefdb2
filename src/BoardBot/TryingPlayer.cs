using Game.Board;

namespace BoardBot;

/// <summary>
/// Tries every swap on a copy, and makes the one that brings the goals nearest. It shares no opinion with the
/// <see cref="Bot"/>, so a stage that only one of them can win is seen at once. Copies know the pieces to come,
/// which makes it a measure and no model of a person.
/// </summary>
public sealed class TryingPlayer(int seed) : AutoPlayer(seed)
{
    /// <summary>Until what was matched is gone, and the pieces above have come down.</summary>
    private const int Glance = 70;

    /// <summary>It doesn't see one swap in so many. Else all games on a fixed seed would be the same.</summary>
    private const int Overlooks = 4;

    /// <summary>Sees each turn to its end, chains and new pieces too. That takes several times as long.</summary>
    public bool LooksAhead { get; init; }

    private protected override Move? Choose(BoardGame game, IReadOnlyList<Move> moves)
    {
        double least = double.MaxValue;
        Move chosen = moves[0];
        foreach (Move move in moves)
        {
            if (Chance.Next(0, Overlooks) > 0 && WayAfter(game, move) is var way && way < least)
            {
                least = way;
                chosen = move;
            }
        }

        return chosen;
    }

    private double WayAfter(BoardGame game, Move move)
    {
        BoardGame copy = game.Copy();
        copy.Swap(move.From, move.To);
        for (int ticks = 0; (LooksAhead || ticks < Glance) && !copy.AreGoalsMet && !copy.IsOver && (ticks == 0 || !copy.IsTurnOver); ticks++)
        {
            copy.Tick();
        }

        return copy.IsOver && !copy.AreGoalsMet ? double.MaxValue : WayToGo.Of(copy);
    }
}
