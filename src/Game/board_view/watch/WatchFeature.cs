/*
 * Connects scripts and state dumps to the board on screen, which is the watched one or else that
 * of the current stage try. TakeOrder reads the script's watch line ahead of its run, while AddTo
 * registers the commands that wait for moves, show an opening or write the board to a file. Stage
 * names and moves go through Read, so a bad one ends as a script error.
 */
using BoardBot;
using Engine.Scripts;
using Game.App;
using Game.Board;
using Game.Play;

namespace Game.BoardView;

/// <summary>What scripts know of a board that is watched, or of that of a stage.</summary>
internal sealed class WatchFeature : Feature
{
    public override string? Moving => Watched is { IsMoving: true } ? "the board" : null;

    private static WatchedBoard? Watched => Only<WatchedBoard>.Instance;

    private static GameBlockArea? Shown => Watched?.Board ?? StageTry.Current?.View;

    /// <summary>What a line "watch STAGE [MOVES]" asks for, wherever it stands.</summary>
    public static WatchOrder? TakeOrder(Script script, int seed)
    {
        WatchOrder? order = null;
        // With no words after the stage the moves are null, not empty, and that is what lets the
        // bot play.
        script.RunAhead("watch", line => order = Read(line.Word(1), seed, line.Words.Length > 2 ? string.Join(' ', line.Words[2..]) : null));
        return order;
    }

    public override void AddTo(Dump dump) => dump.Add("boardFault", () => Shown?.FindFault() ?? "none");

    public override void AddTo(Script script, InputCommands hand)
    {
        // Without a watched board the comparison with null is false, so the line goes on waiting.
        script.Add("until move", line => GameCommands.Until(line, 3, () => Watched?.Moves >= Script.Number(line.Word(2)), () => "it was never made"));
        // Only the stage is taken from what is read; ShowOpening chooses the seed itself and gives
        // no moves.
        script.Add("opening", line => (Watched ?? throw new ScriptException("no board is watched")).ShowOpening(Read(line.Word(1), 0, "").Stage));
        script.Add("board", line =>
        {
            BoardGame game = Shown?.Game ?? throw new ScriptException("there is no board");
            File.WriteAllText(script.FileFor(line.Rest), BoardPicture.Draw(game.Area) + "\n");
        });
    }

    private static WatchOrder Read(string stage, int seed, string? moves)
    {
        try
        {
            return WatchOrder.Read(stage, seed, moves);
        }
        catch (FormatException fault)
        {
            // WatchOrder.Read already turns faults in the stage's data into a FormatException, so
            // they arrive here too.
            throw new ScriptException(fault.Message);
        }
    }
}
