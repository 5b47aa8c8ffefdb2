namespace Engine.Drawing;

/// <summary>A number that changes in ticks and is drawn smoothly between its last two values.</summary>
public struct BlendedFloat(float value)
{
    private float _last = value;
    private long _changedTick = -1;

    public float Value { get; private set; } = value;

    /// <summary>False when it has that value already.</summary>
    public bool Set(float value, long tick)
    {
        if (value == Value)
        {
            return false;
        }

        if (_changedTick != tick)
        {
            _changedTick = tick;
            _last = Value;
        }

        Value = value;
        return true;
    }

    public readonly float At(long tick, float blend) =>
        _changedTick == tick ? _last + ((Value - _last) * blend) : Value;
}
