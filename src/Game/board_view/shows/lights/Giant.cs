using System.Numerics;
using Engine.Drawing;
using Engine.Motion;

namespace Game.BoardView;

/// <summary>A special that has grown over its cell and stands in rays for as long as it works.</summary>
internal sealed class Giant(string picture, Vector2 place, int duration, Rgba color) : Light(duration)
{
    public const string Rays = "Rays";

    private const int Leaves = 90;
    private const float Orbit = 84;
    private const float Reach = 1.5f * BoardGeometry.BLOCKWIDTH;

    /// <summary>In cells, by the seconds of its age.</summary>
    public required Curve Size { get; init; }

    /// <summary>In degrees, by the seconds of its age.</summary>
    public Curve? Turn { get; init; }

    /// <summary>Degrees a second, on top of that.</summary>
    public float Spin { get; init; }

    /// <summary>Pictures that circle around it.</summary>
    public IReadOnlyList<string> Moons { get; init; } = [];

    /// <summary>A small picture on its middle.</summary>
    public string? Dial { get; init; }

    public override int Layer => 1;

    /// <summary>It is gone soon after that time of the board.</summary>
    public void EndAt(int time) => Duration = time - Start + Leaves;

    public override bool Covers(Vector2 point, int age) => Vector2.Distance(point, place) < Reach;

    public override void Draw(Brush brush, float age)
    {
        float seconds = age / 1000;
        float left = Part(age, Duration, Duration - Leaves);
        float present = Part(age, 0, 120) * left;
        float size = BoardGeometry.BLOCKWIDTH * Size.Evaluate(seconds) * EaseOut(left);
        brush.Shine(Rays, place, size * 3.1f, seconds * 1.3f, color.WithAlpha(0.5f * present));
        brush.Shine(Brush.Glow, place, size * 2.2f, 0, color.WithAlpha(0.7f * present));
        float angle = float.DegreesToRadians((Turn?.Evaluate(seconds) ?? 0) + (Spin * seconds));
        brush.Stamp(picture, place, size, angle, Rgba.White);
        if (Dial is not null)
        {
            brush.Stamp(Dial, place, size * 0.34f, angle, Rgba.White);
        }

        for (int i = 0; i < Moons.Count; i++)
        {
            Vector2 moon = place + (Brush.Toward((seconds * 7) + (i * MathF.Tau / Moons.Count)) * Orbit * present);
            brush.Shine(Brush.Glow, moon, 100 * present, 0, color);
            brush.Stamp(Moons[i], moon, 64 * present, 0, Rgba.White);
        }
    }
}
