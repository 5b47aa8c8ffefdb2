using System.Numerics;

namespace Art.Drawing;

/// <summary>
/// The one light of all our pictures: a lamp at the top left, a bright sky above, and a little light
/// that comes back from below. Directions count x to the right, y down and z towards the eye.
/// </summary>
public static class Lamp
{
    private static readonly Vector3 Direction = Vector3.Normalize(new Vector3(-0.42f, -0.74f, 0.62f));

    /// <summary>The colour of a point whose surface faces along <paramref name="normal"/>.</summary>
    /// <param name="rise">Where the point lies in the shape: −1 at its top, 1 at its bottom.</param>
    /// <param name="depth">How far inside the shape it lies, 0 at the edge, 1 where the edge's shade ends.</param>
    public static Vector3 Shine(Material material, Vector3 colour, Vector3 normal, float rise, float depth)
    {
        float facing = Vector3.Dot(normal, Direction) - Direction.Z - rise * 0.22f;
        Vector3 light = material.InLight(colour), dark = material.InShade(colour);
        Vector3 result = facing > 0
            ? Mix.Of(colour, light, Smooth(facing / 0.5f) * 0.85f)
            : Mix.Of(colour, dark, Smooth(-facing / 1.1f));

        // Light that went through the sweet gathers at the far side.
        float through = Smooth((normal.Y * 0.8f + normal.X * 0.35f - 0.25f) / 0.6f) * Smooth(depth);
        result = Mix.Of(result, light, through * 0.6f * material.Gloss);
        result = Mix.Of(dark * 0.92f, result, 0.25f + 0.75f * Smooth(depth * 1.4f));

        Vector2 mirrored = 2 * normal.Z * new Vector2(normal.X, normal.Y);
        float sky = Smooth((-mirrored.Y - 0.12f) / 0.25f) * (1 - Smooth((-mirrored.Y - 0.75f) / 0.25f)) * 0.26f;
        float lamp = Window(mirrored, new Vector2(-0.38f, -0.66f), new Vector2(0.26f, 0.15f), 0.16f) * 0.85f;
        float spark = Window(mirrored, new Vector2(-0.78f, -0.3f), new Vector2(0.02f, 0.05f), 0.12f) * 0.7f;
        float white = Math.Clamp((sky + lamp + spark) * material.Gloss, 0, 1) * Smooth(depth * 1.5f);
        return Mix.Of(result, Vector3.One, white);
    }

    private static float Window(Vector2 point, Vector2 centre, Vector2 half, float softness)
    {
        Vector2 away = Vector2.Max(Vector2.Abs(point - centre) - half, Vector2.Zero);
        return 1 - Smooth(away.Length() / softness);
    }

    private static float Smooth(float value)
    {
        value = Math.Clamp(value, 0, 1);
        return value * value * (3 - 2 * value);
    }
}
