using System.Numerics;
using Engine.Drawing;

namespace Game.Map;

/// <summary>Fills its box with a picture that joins at its edges: the ground, or a row of far hills.</summary>
public sealed class Tiles : Stamps
{
    private const float Inset = 2;

    /// <summary>How much larger than the picture a tile is, about; whole tiles fill the box.</summary>
    public float Zoom { get; set; } = 1;

    protected override Vector2 Fit(float? width, float? height) => new(width ?? (Shown.Width * Zoom), height ?? (Shown.Height * Zoom));

    protected override void Build(QuadList quads)
    {
        if (Shown.Page is null)
        {
            return;
        }

        var box = new Vector2(Width, Height);
        Vector2 count = Vector2.Max(Vector2.One, Vector2.Round(box / (Zoom * new Vector2(Shown.Width, Shown.Height))));
        for (int row = 0; row < count.Y; row++)
        {
            for (int column = 0; column < count.X; column++)
            {
                Stamp(quads, Min + (box * new Vector2(column, row) / count), Min + (box * new Vector2(column + 1, row + 1) / count), inset: Inset);
            }
        }
    }
}
