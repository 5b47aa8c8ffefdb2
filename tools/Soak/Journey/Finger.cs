using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Map;
using Game.Play;

namespace Tools.Soak;

/// <summary>All that the traveller can do to the game, each deed as the line of a script: taps, drags, letters and waiting.</summary>
internal static class Finger
{
    private const double SwipeSeconds = 0.08;
    private const double ScrollSeconds = 0.5;
    private const float ScrollLength = 220;

    public static string Wait(double seconds) => string.Create(CultureInfo.InvariantCulture, $"wait {seconds}");

    public static bool Reaches(Node button) => button.Scene.Touches.ReachOf(button).Possible;

    /// <summary>None if it is hidden, covered or switched off.</summary>
    public static string? Press(Node? button) => button?.Scene.Touches.ReachOf(button) is { Possible: true } reach
        ? $"tap {Write(reach.Point)}  # {UIToolkits.FindWindow(button)?.Name ?? "map"}/{button.Name}"
        : null;

    /// <summary>Drags what lies in the middle of the screen.</summary>
    /// <param name="up">Brings into sight what lies above.</param>
    public static string Scroll(bool up)
    {
        Vector2 middle = BaseApplication.BaseSingleton.Scene.Services.Screen.Size / 2;
        var half = new Vector2(0, (up ? ScrollLength : -ScrollLength) / 2);
        return Drag(middle - half, middle + half, ScrollSeconds);
    }

    public static string ScrollMapTo(Node place) => Scroll(up: place.WorldPosition.Z > MapController.Instance.Scroll.Z);

    public static string Swap(Position from, Position to) => Drag(PointOf(from), PointOf(to), SwipeSeconds);

    public static string Touch(Position cell) => $"tap {Write(PointOf(cell))}";

    public static string Type(string text) => $"type {text}";

    private static string Drag(Vector2 from, Vector2 to, double seconds) => string.Create(CultureInfo.InvariantCulture, $"drag {Write(from)} {Write(to)} {seconds}");

    private static Vector2 PointOf(Position cell) => StageHand.PointOf(StageTry.Current!, cell);

    private static string Write(Vector2 point) => string.Create(CultureInfo.InvariantCulture, $"{point.X:0.#} {point.Y:0.#}");
}
