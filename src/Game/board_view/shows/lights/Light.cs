using System.Numerics;
using Engine.Drawing;

namespace Game.BoardView;

/// <summary>
/// Something seen on the board for a while whose shape the game decides: the length of a line, the way of a
/// beam. What always looks the same is a template of the folder Effects instead.
/// </summary>
/// <param name="duration">In milliseconds, as all times of a light.</param>
public abstract class Light(int duration)
{
    /// <summary>The board's time at which it begins.</summary>
    public int Start { get; internal set; }

    public int Duration { get; protected set; } = duration;

    /// <summary>Higher is in front; above 0, also of the particles.</summary>
    public virtual int Layer => 0;

    public abstract void Draw(Brush brush, float age);

    /// <summary>Whether it has a face that a number would hide there.</summary>
    public virtual bool Covers(Vector2 place, int age) => false;

    /// <summary>How far a time is on the way from one moment to another, 0 to 1.</summary>
    protected static float Part(float time, float from, float to) => Math.Clamp((time - from) / (to - from), 0, 1);

    protected static float EaseOut(float part) => part * (2 - part);

    protected static Rgba Pale(Rgba color, float part) => Rgba.Lerp(color, Rgba.White, part);
}
