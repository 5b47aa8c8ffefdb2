using System.Numerics;
using Engine.Drawing;
using Game.Board;

namespace Game.BoardView;

/// <summary>The wave of a bomb. It is a diamond, as what the bomb takes, and is at each piece when that bursts.</summary>
internal sealed class BlastLight(Vector2 middle, int range, Rgba color) : Light((range * EffectTimes.BombEffectInterval) + Afterglow)
{
    public const string Wave = "DiamondWave";

    private const int Afterglow = 190;

    /// <summary>Of the picture's width, how much lies between the tips of its wave.</summary>
    private const float Span = 0.88f;

    public float Strength { get; set; } = 1;

    public override void Draw(Brush brush, float age)
    {
        int travel = Duration - Afterglow;
        float over = Part(age, travel, Duration);
        float cells = 0.5f + (range * Part(age, 0, travel)) + (0.45f * EaseOut(over));
        float size = 2 * cells * GameArea.CellSize / Span;
        float alpha = Strength * (1 - over) * (1 - over);
        brush.Stamp(Wave, middle, size, 0, color.WithAlpha(alpha));
        brush.Shine(Wave, middle, size * 0.98f, 0, Pale(color, 0.7f).WithAlpha(alpha));
    }
}
