using Engine.Device;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Config;
using Game.Play;

namespace Game.Tests.Result;

/// <summary>A game in which outcomes are booked without being played.</summary>
public abstract class BookedGame : HeadlessGame
{
    /// <summary>Starts as a player whose newest stage this is, and who has 2 stars and 5000 points on each before it.</summary>
    protected void StartBefore(int newest)
    {
        DB.Open(Folder);
        SavedProgress.Write(won: newest - 1);
        DB.SetInt("StageFTUEFinished", newest - 1);
        DB.SetInt("ContinuousFailCount", 3);
        Start();
        PlayUntil("UILogin");
        MakeHudAndMap();
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        TakeLog();
    }

    protected static StageOutcome Book(int stage, TGameFailReason reason = TGameFailReason.None, int score = 7000, int stars = 3, GameRuntimeStatistics? play = null)
    {
        GlobalVars.CurStageNum = stage;
        StageOutcome outcome = StageOutcome.Judge(stage, reason, score, stars) with { Statistics = play ?? new GameRuntimeStatistics { useStep = 1 } };
        StageBookkeeping.RefreshData(outcome);
        BaseApplication.BaseSingleton.SaveRunning();
        return outcome;
    }

    /// <summary>Taps the first that a finger can reach now, if any.</summary>
    protected void PressFirstOf(params Node?[] buttons)
    {
        if (buttons.OfType<Node>().Select(button => Scene.Touches.ReachOf(button)).FirstOrDefault(reach => reach.Possible) is { Possible: true } first)
        {
            Finger(InputKind.Press, first.Point);
            Finger(InputKind.Release, first.Point);
        }
    }

    protected static void Switch(string name) => typeof(GameEnviroment).GetProperty(name)!.SetValue(GameEnviroment.Instance, true);

    /// <summary>The events since the last call, each with its values.</summary>
    protected List<string> Reported() =>
        TakeLog().ConvertAll(entry => string.Join(' ', entry.Values.Select(value => FormattableString.Invariant($"{value.Value}")).Prepend(entry.Event)));
}
