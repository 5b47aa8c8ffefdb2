using System.Numerics;

namespace Engine.Touch;

/// <summary>Whether a finger could press something now: at which point of the screen, or else what is in the way.</summary>
public readonly record struct Reach(bool Possible, Vector2 Point, string Obstacle)
{
    internal static Reach Yes(Vector2 point) => new(true, point, "");

    internal static Reach No(string obstacle) => new(false, default, obstacle);
}
