using System.Numerics;
using Engine.Drawing;

namespace Game.BoardView;

/// <summary>The light of a line: a comet that runs to its last cell, and a beam behind it that thins out.</summary>
/// <param name="travel">The time to its last cell.</param>
internal sealed class LineLight(Vector2 from, Vector2 to, int travel, Rgba color) : Light(travel + Afterglow)
{
    public const string Head = "Comet";
    public const string Flare = "Flash";

    private const int Afterglow = 220;
    private const int HeadFades = 90;

    /// <summary>1 fills a cell.</summary>
    public float Width { get; set; } = 1;

    public override void Draw(Brush brush, float age)
    {
        Vector2 head = Vector2.Lerp(from, to, Part(age, 0, travel));
        float left = 1 - Part(age, travel * 0.6f, Duration);
        float width = Width * left * (0.6f + (0.4f * Part(age, 0, 40)));
        brush.Stroke(Brush.Glow, from, head, 130 * Width * (0.5f + (left / 2)), color.WithAlpha(0.8f * left), QuadLook.Additive);
        brush.Stroke(Brush.Dot, from, head, 50 * width, color.WithAlpha(0.85f), QuadLook.Picture);
        brush.Stroke(Brush.Dot, from, head, 24 * width * left, Pale(color, 0.8f), QuadLook.Additive);

        float angle = Brush.AngleOf(to - from);
        float shine = 1 - Part(age, travel, travel + HeadFades);
        float length = Math.Min(190, Vector2.Distance(from, head) + 50);
        Vector2 middle = head - (Brush.Toward(angle) * length * 0.34f);
        brush.Shine(Head, middle, new Vector2(length, 74 * Width), angle, Pale(color, 0.25f).WithAlpha(shine));
        brush.Shine(Flare, head, 96 * Width, age * 0.008f, Pale(color, 0.3f).WithAlpha(shine * 0.55f));
    }
}
