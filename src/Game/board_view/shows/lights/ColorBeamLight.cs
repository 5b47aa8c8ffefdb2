/*
 * Draws a beam as a chain of places between a tail and a head, both running from 0 at the start to
 * 1 at the target. Draw works them out from the age, lets PlaceAt bend the chain, and lays two
 * ribbons and the lights of the tip over it. The hold decides between a beam that stays whole
 * until it fades and a shot whose tail follows the head.
 */
using System.Numerics;
using Engine.Drawing;

namespace Game.BoardView;

/// <summary>A beam from a rainbow: it winds to its piece and holds it until the piece goes.</summary>
/// <param name="hold">From its start until it lets go; with none it is a shot with a short tail.</param>
internal sealed class ColorBeamLight(Vector2 from, Vector2 to, int flight, int hold, Rgba color) : Light(Math.Max(flight, hold) + Fade)
{
    public const string Star = "Spark";
    public const string Halo = "Ring";

    private const int Fade = 140;
    private const float StepLength = 16;
    private const float ShotLength = 110;

    /// <summary>
    /// At least 1, since it is divided by even when both ends are the same place.
    /// </summary>
    private readonly float _length = Math.Max(1, Vector2.Distance(from, to));

    /// <summary>Neighbouring beams wind differently, and the same one alike in every game.</summary>
    private readonly float _twist = (to.X * 0.37f) + (to.Y * 0.23f);

    public override void Draw(Brush brush, float age)
    {
        float head = EaseOut(Part(age, 0, flight));
        float ending = Part(age, Duration - Fade, Duration);
        // The ending begins at the later of flight and hold, when the head is at the target, so
        // the tail doesn't overtake it. For a shot over 440 the tail is then at 1 - 110 / 440 =
        // 0.75.
        float tail = hold > 0 ? ending * ending : float.Lerp(Math.Max(0, head - (ShotLength / _length)), 1, ending);
        int steps = (int)MathF.Ceiling((head - tail) * _length / (hold > 0 ? StepLength : 2 * StepLength));
        Span<Vector2> places = stackalloc Vector2[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            // With no steps there is a single place, and Math.Max keeps 0 / 0 out of its part.
            places[i] = PlaceAt(float.Lerp(tail, head, i / (float)Math.Max(1, steps)), age);
        }

        float thin = hold > 0 ? 1 : 0;
        Rgba glow = color.WithAlpha(0.75f);
        Rgba core = Pale(color, 0.65f);
        brush.Ribbon(Brush.Glow, places, 32 * thin, 32, glow, glow, QuadLook.Additive);
        brush.Ribbon(Brush.Dot, places, 6.5f * thin, 6.5f, core, core, QuadLook.Picture);

        Vector2 last = places[^1];
        float shine = 1 - ending;
        float arrived = Part(age, flight * 0.8f, flight + 60);
        brush.Shine(Brush.Glow, last, 60 + (46 * arrived), 0, color.WithAlpha(shine * (0.7f - (0.4f * arrived))));
        brush.Shine(Star, last, 50 - (22 * arrived), age * 0.01f, Pale(color, 0.7f).WithAlpha(shine));
        if (hold > 0)
        {
            float throb = 4 * MathF.Sin((age * 0.03f) + _twist);
            brush.Shine(Halo, to, 130 - (48 * arrived) + throb, 0, Pale(color, 0.25f).WithAlpha(0.8f * arrived * shine));
        }
    }

    private Vector2 PlaceAt(float part, float age)
    {
        Vector2 way = to - from;
        float along = part * _length;
        float wave = (7 * MathF.Sin((along * 0.045f) - (age * 0.028f) + _twist)) + (2.5f * MathF.Sin((along * 0.11f) + (age * 0.04f)));
        // The sine is zero at both ends, which pins the beam to them; halfway along a length of
        // 300 it is 30 aside, give or take up to 9.5 of wave.
        float aside = MathF.Sin(part * MathF.PI) * ((_length * 0.1f) + wave);
        return from + (way * part) + (new Vector2(-way.Y, way.X) / _length * aside);
    }
}
