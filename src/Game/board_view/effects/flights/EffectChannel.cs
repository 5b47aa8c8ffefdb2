using System.Numerics;
using Engine.Motion;

namespace Game.BoardView;

/// <summary>How one thing about an effect runs from a start to an end: its offset, scale, turn or alpha.</summary>
internal readonly record struct EffectChannel(Vector3 From, Vector3 To, Curve Curve, float Duration, float Delay = 0, PlayStyle Style = PlayStyle.Once)
{
    public EffectChannel(float from, float to, Curve curve, float duration, float delay = 0, PlayStyle style = PlayStyle.Once)
        : this(new Vector3(from), new Vector3(to), curve, duration, delay, style)
    {
    }

    public Vector3 At(float seconds)
    {
        float part = Duration > 0 ? MathF.Max(0, seconds - Delay) / Duration : seconds < Delay ? 0 : 1;
        part = Style switch
        {
            PlayStyle.Loop => part % 1,
            PlayStyle.PingPong => 1 - MathF.Abs((part % 2) - 1),
            _ => MathF.Min(1, part),
        };
        return Vector3.Lerp(From, To, Curve.Evaluate(part));
    }
}
