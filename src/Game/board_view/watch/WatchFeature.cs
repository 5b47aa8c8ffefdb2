using Engine.Scripts;
using Game.App;
using Game.Board;
using Tools.BoardBot;

namespace Game.BoardView;

/// <summary>What scripts know of a board that is watched.</summary>
internal sealed class WatchFeature : Feature
{
    public override string? Moving => Watched is { Board.IsAtRest: false } ? "the board" : null;

    private static WatchedBoard? Watched => Only<WatchedBoard>.Instance;

    /// <summary>What a line "watch STAGE [MOVES]" asks for, wherever it stands.</summary>
    public static WatchOrder? TakeOrder(Script script, int seed) => script.TakeOut("watch") is [.., { Words: [_, string stage, .. string[] moves] }]
        ? WatchOrder.Read(stage, seed, moves.Length > 0 ? string.Join(' ', moves) : null)
        : null;

    public override void AddTo(Dump dump) => dump.Add("boardFault", () => Watched?.Board.FindFault() ?? "none");

    public override void AddTo(Script script, InputCommands hand)
    {
        script.Add("until move", line => GameCommands.Until(line, 3, () => Watched?.Moves >= Script.Number(line.Word(2)), () => "it was never made"));
        script.Add("board", line =>
        {
            BoardGame game = Watched?.Game ?? throw new ScriptException("there is no board");
            File.WriteAllText(script.FileFor(line.Rest), BoardPicture.Draw(game.Area) + "\n");
        });
    }
}
