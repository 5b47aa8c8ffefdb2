using Engine.Scripts;
using Game.App;

namespace Game.BoardView;

/// <summary>Lets scripts wait for a board that is watched.</summary>
internal sealed class WatchFeature : Feature
{
    public override string? Moving => Only<WatchedBoard>.Instance is { Board.IsAtRest: false } ? "the board" : null;

    public override void AddTo(Script script, InputCommands hand) => script.Add("until move", line =>
        GameCommands.Until(line, 3, () => Only<WatchedBoard>.Instance?.Moves >= Script.Number(line.Word(2)), () => "it was never made"));
}
