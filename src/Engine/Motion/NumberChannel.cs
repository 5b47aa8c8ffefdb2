/*
 * Drives one number of a node along a curve, blending from the value that Remember stored to the
 * curve's value as the share rises to 1.
 */
using Engine.Scenes;

namespace Engine.Motion;

internal sealed class NumberChannel(Node target, Slot<float> slot, Curve curve, bool isPlace) : ClipChannel(target)
{
    private float _before;

    public override void Remember() => _before = slot.Value;

    public override void Apply(float time, float share, bool leaps)
    {
        float value = curve.Evaluate(time);
        // Measured before the slot is written, since afterwards the distance would be gone.
        bool jumps = leaps && isPlace && MathF.Abs(value - slot.Value) > 1;
        slot.Value = share < 1 ? _before + ((value - _before) * share) : value;
        if (jumps && share >= 1)
        {
            Target.Jump();
        }
    }
}
