/*
 * Gives scripts their commands for a stage, adds the state of the try and the user's statistics to
 * a dump, and names what is still moving. Swaps, touches and whole played games go through one
 * StageHand, while booster, seed and stage set things up without it. Cells off the board, swaps
 * that can't be parsed and unknown boosters raise a ScriptException.
 */
using System.Text.Json.Nodes;
using BoardBot;
using Engine.Scripts;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Map;

namespace Game.Play;

/// <summary>What scripts can do in a stage, and read of it.</summary>
internal sealed class PlayFeature : Feature
{
    /// <summary>
    /// The first case that fits wins, so the null test has to stay on top. A pause hides a coming
    /// lesson and a moving board, but not the opening or the effects. While a lesson holds, it is
    /// enough that the game area rests, even if the view doesn't.
    /// </summary>
    public override string? Moving => StageTry.Current switch
    {
        null or { View.Node.Active: false } => null,
        { Start.HasStarted: false } => "the opening",
        { Lesson.IsAboutToSpeak: true } when !StageTry.IsPaused => "what a lesson waits for",
        { } stage when BoardSlide.IsMoving(stage.View.Node) || stage.Effects.IsBusy => "something around the board",
        { } stage when !StageTry.IsPaused && !stage.View.IsAtRest && !(stage.Lesson.Holds && stage.Game.Area.IsAtRest) => "the board",
        _ => null,
    };

    public override void AddTo(Dump dump)
    {
        // The current try is looked up inside the function, not on registration, so a later try is
        // described as well.
        dump.Add("try", () => StageTry.Current is { } stage ? Describe(stage) : "none");
        dump.Add("skill", () => new JsonObject
        {
            ["games"] = LocalUser.Current.GameStatistics?.PlayCount,
            ["swaps"] = LocalUser.Current.GameStatistics?.TotalMoveSteps,
            ["stepsOfWins"] = LocalUser.Current.TotalStep,
            ["lastStepWins"] = LocalUser.Current.GameStatistics?.LeftZeroStepInGame,
            ["hardScore"] = LocalUser.Current.HardScore,
        });
    }

    public override void AddTo(Script script, InputCommands hand)
    {
        var finger = new StageHand(hand);
        script.Add("swap", line =>
        {
            // Both words are joined before parsing, and only the first move that comes out is
            // used.
            Move move = ReadMove(line.Word(1) + line.Word(2));
            return finger.Swap(OnBoard(move.From), move.To);
        });
        script.Add("touch", line => finger.Touch(ReadCell(line.Word(1))));
        script.Add("play win", _ => new ScriptedPlayer(finger, toWin: true).Play());
        script.Add("play lose", _ => new ScriptedPlayer(finger, toWin: false).Play());
        script.Add("until board", _ => StageHand.UntilReady());
        script.Add("booster", line => Choose(line.Word(1)));
        script.Add("seed", line => ScriptedStages.OrderSeed(Whole(line, 1)));
        // The command itself is word 0, so more than three words means that the optional number at
        // index 3 is there; without it null is passed.
        script.Add("stage", line => ScriptedStages.Replace(Whole(line, 1), line.Word(2), line.Words.Length > 3 ? Whole(line, 3) : null));
    }

    /// <summary>A short cut for what a finger does in the window before a stage.</summary>
    private static void Choose(string name)
    {
        // The name must match the end of the item's name exactly, case included. An unknown name
        // gives -1 and throws before anything is stored; otherwise the same slot serves both
        // arrays.
        int slot = Array.FindIndex([.. BoosterChoice.Items], item => $"{item}" == $"ItemPreGame_{name}");
        GlobalVars.StartStageItem[slot >= 0 ? slot : throw new ScriptException($"there is no booster '{name}'")] = BoosterChoice.Items[slot];
    }

    private static int Whole(ScriptLine line, int word) => (int)Script.Number(line.Word(word));

    private static Position OnBoard(Position cell) =>
        GameArea.CheckPosAvailable(cell) ? cell : throw new ScriptException($"no board has a cell {cell}");

    /// <summary>
    /// Exactly two parts are asked for: 3,4 is column 3 and row 4, while 3 or 3,4,5 is refused.
    /// </summary>
    private static Position ReadCell(string word) => word.Split(',') is [string column, string row]
        ? OnBoard(new Position((int)Script.Number(column), (int)Script.Number(row)))
        : throw new ScriptException($"'{word}' is no cell; write it like 3,4");

    private static Move ReadMove(string words)
    {
        try
        {
            return Move.ParseAll(words)[0];
        }
        catch (FormatException fault)
        {
            // Rethrown so that a mistyped swap fails as a script error, with the parser's own
            // message.
            throw new ScriptException(fault.Message);
        }
    }

    private static JsonObject Describe(StageTry stage)
    {
        BoardGame game = stage.Game;
        // The phase loses its prefix, so EGameState_Playing is written as Playing. Goals with a
        // count of zero are left out, and the others show the difference of the two counts: 20 and
        // 5 give 15. The lesson entry is the number of steps used while a lesson holds.
        return new JsonObject
        {
            ["stage"] = stage.Number,
            ["seed"] = game.Seed,
            ["phase"] = $"{game.Flow}"["EGameState_".Length..],
            ["paused"] = StageTry.IsPaused,
            ["steps"] = game.StepsLeft,
            ["hash"] = $"{game.Hash():x16}",
            ["shownSteps"] = stage.Steps.Shown,
            ["score"] = game.Score,
            ["goals"] = new JsonArray(
            [
                .. game.Area.Stage.CollectCount.Zip(game.Area.PlayingStageData.CollectCount)
                    .Where(goal => goal.First > 0)
                    .Select(goal => (JsonNode)(goal.First - goal.Second)),
            ]),
            ["won"] = game.IsWon,
            ["reason"] = $"{game.FailReason}",
            ["decided"] = stage.End.IsDecided,
            ["item"] = $"{GlobalVars.UsingItem}",
            ["lesson"] = stage.Lesson.Holds ? stage.StepsUsed : "none",
            ["wrongMoves"] = stage.Statistics.wrongMoveTotalCount,
            ["playedOn"] = stage.Statistics.addStepCount,
        };
    }
}
