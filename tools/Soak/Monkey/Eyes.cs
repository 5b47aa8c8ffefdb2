using System.Numerics;
using BoardBot;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Events;
using Game.Play;

namespace Tools.Soak;

/// <summary>
/// Sees what a finger could do in the running game, and says it as lines that can't fail, whatever has happened by
/// then: so any of them can be left out of a script.
/// </summary>
internal sealed class Eyes(Scene scene)
{
    public const string Escape = "key escape";

    public static bool HasLoaded => Game.Only<BaseApplication>.Instance is Match3Application { LoadingFinished: true };

    /// <summary>The stage whose board waits for a finger.</summary>
    public static StageTry? ReadyStage => GlobalVars.IsInStage && StageHand.IsReady(StageTry.Current) ? StageTry.Current : null;

    public static bool IsAtFestival => FestivalManager.Instance is { isFestivalMode: true };

    public Vector2 Screen => new(scene.Services.Screen.Width, scene.Services.Screen.Height);

    public double Seconds => scene.Clock.TickTime;

    public bool HasKeyboard => scene.Touches.Keyboard is not null;

    public static string Tap(Vector2 point) => $"tap {Words(point)}";

    public static string Words(Vector2 point) => $"{point.X:0} {point.Y:0}";

    public static string Swap(StageTry stage, Position from, Position to) =>
        $"drag {Words(StageHand.PointOf(stage, from))} {Words(StageHand.PointOf(stage, to))} 0.08  # swap {Move.Between(from, to)}";

    /// <summary>The swap that a lesson shows, or else the bot's.</summary>
    public static string? GoodSwap() =>
        ReadyStage is { } stage && (stage.Lesson.Holds ? Sight.TaughtMove : new Bot().FindMove(stage.Game)) is { } move ? Swap(stage, move.From, move.To) : null;

    public List<Target> Targets()
    {
        var reachable = new List<Node>();
        scene.Touches.CollectReachable(reachable);
        return [.. reachable.Select(TargetOf).OfType<Target>()];
    }

    /// <summary>None for what no finger reaches.</summary>
    public Target? TargetOf(Node? node) => node is not null && scene.Touches.ReachOf(node) is { Possible: true } reach
        ? new Target(UIToolkits.FindWindow(node)?.Name ?? Target.Map, node.Name, reach.Point)
        : null;
}
