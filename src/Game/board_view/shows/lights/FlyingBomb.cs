/*
 * Draws a bomb that flies from one cell to another purely from its age, so nothing is kept between
 * frames. Draw turns the age into a part of the flight, Way bends that part so that the speed
 * grows, and OnArc lays it on a cubic curve. PlaceAt joins these steps, and the trail and the
 * hanging load ask it for earlier ages to lag behind the bomb. Until the wait is over the part
 * stays 0, which keeps the bomb on its cell.
 */
using System.Numerics;
using Engine.Drawing;

namespace Game.BoardView;

/// <summary>A flying bomb in the air: it rises, swings out nose first, and dives onto the cell that it has marked.</summary>
/// <param name="load">The picture of the special that it carries, if any.</param>
/// <param name="wait">How long it hovers before it leaves.</param>
internal sealed class FlyingBomb(string picture, string load, Vector2 from, Vector2 to, int wait, int flight, Rgba color) : Light(wait + flight)
{
    public const string Mark = "TargetMark";
    public const string Shadow = "ShadowSprite";

    /// <summary>Where the nose of its picture points.</summary>
    private const float Nose = MathF.PI / 4;
    private const float Swing = 230;
    private const int TrailSteps = 18;
    private const int Leaves = 300;
    private const float TrailTime = 380;

    /// <summary>To which side it swings: 1 is its left.</summary>
    public required int Side { get; init; }

    public override int Layer => 2;

    /// <summary>Until it has left its cell.</summary>
    public override bool Covers(Vector2 place, int age) => age < wait + Leaves && Vector2.Distance(place, from) < 1.5f * BoardGeometry.BLOCKWIDTH;

    public override void Draw(Brush brush, float age)
    {
        float part = Part(age, wait, Duration);
        float aimed = EaseOut(Part(age, wait, wait + 300));
        // The mark closes in on the target: 170 wide when it starts to fade in, 108 at the end of
        // the aiming if the flight hardly counted yet, and 90 at the landing.
        brush.Stamp(Mark, to, 170 - (62 * aimed) - (18 * part), part * 2.4f, Pale(PieceLooks.Gold, 0.6f).WithAlpha(aimed));

        Vector2 place = PlaceAt(age);
        // The fifth power keeps the bomb high until late: half of the time into the flight it
        // still has 97% of its height, at 0.9 about 41%, and at the landing none.
        float lifted = EaseOut(Part(age, 0, 220)) * (1 - MathF.Pow(part, 5));
        float size = BoardGeometry.BLOCKWIDTH * (1 + (0.8f * lifted));
        brush.Stamp(Shadow, place + (new Vector2(14, -34) * lifted), size, 0, Rgba.White.WithAlpha(lifted));
        DrawTrail(brush, age);
        if (load.Length > 0)
        {
            Vector2 hanging = PlaceAt(age - 90) + (new Vector2(0, -74) * lifted);
            brush.Shine(Giant.Rays, hanging, size * 2.2f, age * 0.002f, PieceLooks.Gold.WithAlpha(0.8f * lifted));
            brush.Stroke(Brush.Dot, place, hanging, 7, Rgba.White, QuadLook.Picture);
            brush.Stamp(load, hanging, size * 0.85f, 0, Rgba.White);
        }

        // The direction comes from two points of the curve just around the bomb. The one ahead
        // stops at 1, so at the landing the last stretch of the curve still gives a direction.
        float heading = Brush.AngleOf(OnArc(Math.Min(1, Way(part) + 0.01f)) - OnArc(Way(part) - 0.01f)) - Nose;
        brush.Shine(Brush.Glow, place, size * 1.8f, 0, Pale(color, 0.5f).WithAlpha(0.9f * lifted));
        // The remainder brings the angle to within half a turn of zero, so the picture turns the
        // short way from upright while it eases in.
        brush.Stamp(picture, place, size, MathF.IEEERemainder(heading, MathF.Tau) * EaseOut(Part(age, 0, 180)), Rgba.White);
    }

    /// <summary>It gathers speed all the way.</summary>
    private static float Way(float part) => part * (0.35f + (0.65f * part));

    private void DrawTrail(Brush brush, float age)
    {
        Span<Vector2> places = stackalloc Vector2[TrailSteps + 1];
        for (int i = 0; i <= TrailSteps; i++)
        {
            // The first place is the bomb itself and the last is where it was 380 ms ago. Times
            // before the start of the flight all give the start cell, so the trail grows out of
            // it.
            places[i] = PlaceAt(age - (TrailTime * i / TrailSteps));
        }

        Rgba core = Pale(color, 0.8f);
        brush.Ribbon(Brush.Glow, places, 84, 0, color, color.WithAlpha(0), QuadLook.Additive);
        brush.Ribbon(Brush.Dot, places, 26, 0, core, core.WithAlpha(0), QuadLook.Picture);
    }

    private Vector2 PlaceAt(float age) => OnArc(Way(Part(age, wait, Duration)));

    private Vector2 OnArc(float t)
    {
        Vector2 ahead = Brush.Toward(Brush.AngleOf(to - from));
        Vector2 aside = new Vector2(-ahead.Y, ahead.X) * Side * Swing;
        // The first control point lies behind the start as well as to the side, so the bomb backs
        // away from its target before it turns. A Side of -1 mirrors the curve.
        Vector2 first = from + (aside * 0.6f) - (ahead * Swing * 0.55f);
        Vector2 second = Vector2.Lerp(from, to, 0.6f) + aside;
        float u = 1 - t;
        return (u * u * u * from) + (3 * u * u * t * first) + (3 * u * t * t * second) + (t * t * t * to);
    }
}
