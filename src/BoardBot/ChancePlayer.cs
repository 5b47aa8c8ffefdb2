using Game.Board;

namespace BoardBot;

/// <summary>Takes any legal move: where it wins as often as the <see cref="Bot"/>, thinking doesn't pay.</summary>
public sealed class ChancePlayer(int seed) : AutoPlayer(seed)
{
    private protected override Move? Choose(BoardGame game, IReadOnlyList<Move> moves) => Chance.Pick(moves);
}
