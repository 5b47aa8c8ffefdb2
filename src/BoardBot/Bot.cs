using Game.Board;

namespace BoardBot;

/// <summary>A decent player: it sees what a player sees, and swaps as soon as it may.</summary>
public sealed class Bot
{
    /// <summary>Ticks until it looks again at a board that offered nothing.</summary>
    private const int Pause = 5;

    /// <summary>What a match is worth that has no line.</summary>
    private const int SquareOnly = 20;

    /// <summary>While pieces fall only a better move is taken: the rest of the board may soon offer more.</summary>
    private const int GoodEnough = 30;

    private readonly SwapJudge _judge = new();
    private readonly Appraisal _appraisal = new();
    private long _nextLook;

    /// <summary>Plays a game to its end.</summary>
    public GameReport Play(BoardGame game)
    {
        var report = new GameReport();
        Begin(game);
        while (!game.IsOver)
        {
            TGameFlow before = game.Flow;
            PlayTick(game);
            report.Note(game, before);
        }

        report.End(game);
        return report;
    }

    /// <summary>The swap that it would make now, for a board that somebody else ticks.</summary>
    public static (Position From, Position To)? Suggest(BoardGame game) => new Bot().FindMove(game) is var move && move.From.IsAvailable() ? move : null;

    public void Begin(BoardGame game)
    {
        _nextLook = 0;
        game.Start();
    }

    /// <summary>Swaps if it may, and lets the game go on by a tick.</summary>
    public void PlayTick(BoardGame game)
    {
        if (game.Ticks >= _nextLook && game.IsMoveAble)
        {
            _nextLook = game.Ticks + Pause;
            if (FindMove(game) is var (from, to) && from.IsAvailable())
            {
                game.Swap(from, to);
            }
        }

        game.Tick();
    }

    /// <summary>The move that seems to do most, or no cells.</summary>
    private (Position From, Position To) FindMove(BoardGame game)
    {
        GameArea area = game.Area;
        _judge.Load(area);
        _appraisal.Look(area);
        int best = area.IsAtRest ? 0 : GoodEnough;
        (Position, Position) move = (Position.UnAvailablePos, Position.UnAvailablePos);
        foreach (Position cell in area.Range)
        {
            Try(cell, cell.GoTo(TDirection.EDir_Right));
            Try(cell, cell.GoTo(TDirection.EDir_Down));
        }

        return move;

        void Try(Position from, Position to)
        {
            if (!area.Range.Contains(to) || area.GetBlock(from) is not { } piece || area.GetBlock(to) is not { } other)
            {
                return;
            }

            int value = Appraisal.Combines(piece, other) ? _appraisal.OfPair(piece, other)
                : _judge.MakesMatch(from, to) ? Math.Max(SquareOnly, _appraisal.OfMatch(piece, to) + _appraisal.OfMatch(other, from))
                : 0;
            if (value > best && game.CanSwap(from, to))
            {
                best = value;
                move = (from, to);
            }
        }
    }
}
