using Foundation;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;

namespace Game.Play;

/// <summary>
/// Plays a few seconds of a small stage where nobody sees them. The board's code is ready afterwards, so the
/// first game that a player begins doesn't falter.
/// </summary>
internal static class Rehearsal
{
    private const string Stage = "help/match";
    private const int Seconds = 5;

    public static void Play(BoardSettings settings)
    {
        BoardGame game = Deal(settings);
        _ = Goal.AllOf(game.Area.PlayingStageData);
        game.Start();
        game.Swap(new Position(2, 3), new Position(2, 4));
        for (int tick = 0; tick < Seconds * Ticks.PerSecond; tick++)
        {
            game.Tick();
        }
    }

    /// <summary>The same for the code that shows a board, which only the main thread may run.</summary>
    public static void Show(GameBlockArea hidden, BoardSettings settings)
    {
        hidden.Show(Deal(settings));
        hidden.Clear();
    }

    private static BoardGame Deal(BoardSettings settings)
    {
        StageData stage = StageFile.Read(ConfigFiles.FindBuiltIn(Stage)!, Stage, levelNum: 0);
        var player = new PlayerValues { PetLevels = new Dictionary<TBlockColor, int> { [TBlockColor.Red] = 1 } };
        return new BoardGame(stage, stage.Seed, settings, player, new Audience());
    }

    /// <summary>A listener like that of a real game, which is told everything.</summary>
    private sealed class Audience : SilentListener;
}
