using Foundation;
using Game.Board;

namespace BoardBot;

/// <summary>
/// Plays a board alone, a swap at each rest. It never looks at the steps that are left, so a game with many steps also
/// tells how every game with fewer would have gone.
/// </summary>
/// <param name="seed">Of its own chance, which makes games differ even on a stage with a fixed seed.</param>
public abstract class AutoPlayer(int seed)
{
    /// <summary>Ticks until a hasty player looks again.</summary>
    private const int Pause = 5;

    /// <summary>A board that plays on by itself for ever counts as lost.</summary>
    private const int LongestGame = 60 * 60 * Ticks.PerSecond;

    private readonly MoveFinder _finder = new();
    private int _taughtMade;
    private long _nextLook;

    /// <summary>Swaps as soon as it may, while pieces still fall: good for finding faults, no measure of a stage.</summary>
    public bool IsHasty { get; init; }

    /// <summary>The swaps of the stage's lesson, which come first.</summary>
    public IReadOnlyList<Move> Taught { get; init; } = [];

    /// <summary>For those who ask only whether it wins: the score is then lower than a player's.</summary>
    public bool SkipsBonus { get; init; }

    /// <summary>Apart from the board's, even if both were given the same seed.</summary>
    private protected MyRandom Chance { get; } = new(~seed);

    /// <summary>Plays a game to its end.</summary>
    public GameReport Play(BoardGame game)
    {
        var report = new GameReport();
        Begin(game);
        while (!game.IsOver && game.Ticks < LongestGame)
        {
            report.Note(game);
            if (!SkipsBonus || game.Flow != TGameFlow.EGameState_BonusPhaseAnim || !game.QuickEnd())
            {
                PlayTick(game);
            }
        }

        report.End(game);
        return report;
    }

    public void Begin(BoardGame game)
    {
        _nextLook = 0;
        _taughtMade = 0;
        game.Start();
    }

    /// <summary>Swaps if it may, and lets the game go on by a tick.</summary>
    public void PlayTick(BoardGame game)
    {
        if ((IsHasty && _taughtMade == Taught.Count ? game.Ticks >= _nextLook : game.IsTurnOver) && game.IsMoveAble)
        {
            _nextLook = game.Ticks + Pause;
            if ((_taughtMade < Taught.Count ? Taught[_taughtMade++] : FindMove(game)) is { } move)
            {
                game.Swap(move.From, move.To);
            }
        }

        game.Tick();
    }

    /// <summary>The swap that it would make now; none while it would wait.</summary>
    public Move? FindMove(BoardGame game) => _finder.Find(game) is { Count: > 0 } moves ? Choose(game, moves) : null;

    /// <summary>One of the moves, of which there is at least one; none to wait.</summary>
    private protected abstract Move? Choose(BoardGame game, IReadOnlyList<Move> moves);
}
