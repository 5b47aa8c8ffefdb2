using System.Collections;
using BoardBot;
using Engine.Scripts;
using Foundation;
using Game.Board;
using Game.IngameUi;

namespace Game.Play;

/// <summary>Wins or loses the running stage for a script. It knows what will fall, but has only a finger to act with.</summary>
internal sealed class ScriptedPlayer(StageHand finger, bool toWin)
{
    /// <summary>Seconds without a turn of its own; the longest bonus phase fits in.</summary>
    private const double Patience = 120;

    private readonly LookAhead _lookAhead = new(toWin);
    private Move[] _line = [];

    /// <summary>Goes on until the board has ended.</summary>
    public IEnumerator Play()
    {
        for (IEnumerator wait = StageHand.UntilReady(); wait.MoveNext();)
        {
            yield return null;
        }

        StageTry stage = StageTry.Current!;
        for (int waited = 0; !stage.Game.IsOver; waited++)
        {
            if (!stage.IsAlive || waited > Ticks.FromSeconds(Patience))
            {
                throw Failure(stage, $"doesn't go on in {stage.Game.Flow}");
            }

            for (IEnumerator? deed = NextDeed(stage); deed?.MoveNext() == true; waited = 0)
            {
                yield return null;
            }

            yield return null;
        }

        if (stage.Game.IsWon != toWin)
        {
            throw Failure(stage, "has ended the other way");
        }
    }

    private static ScriptException Failure(StageTry stage, string what) => new($"stage {stage.Number} with seed {stage.Game.Seed} {what}");

    private IEnumerator? NextDeed(StageTry stage) => !StageHand.IsReady(stage) ? null
        : stage.Lesson.Holds ? Follow()
        : NextMove(stage) is { } move ? finger.Swap(move.From, move.To)
        : null;

    private IEnumerator? Follow() => LessonWindow.Current switch
    {
        { AwaitedSwap: { } line } => finger.Swap(line.from, line.to),
        { Waits: LessonWait.Tap } => finger.Touch(new Position(GameArea.BlockCountX / 2, GameArea.BlockCountY / 2)),
        _ => null,
    };

    /// <summary>None while the board has something to do first, such as a reshuffle.</summary>
    private Move? NextMove(StageTry stage)
    {
        BoardGame game = stage.Game;
        if (Bot.Suggest(game) is null)
        {
            return null;
        }

        if (!_lookAhead.Holds(game, _line))
        {
            _line = _lookAhead.FindLine(game) ?? throw Failure(stage, $"can't be {(toWin ? "won" : "lost")} within {LookAhead.MostBoards} boards; try 'seed N'");
        }

        Move? move = _line.Length > 0 ? _line[0] : null;
        _line = [.. _line.Skip(1)];
        return move;
    }
}
