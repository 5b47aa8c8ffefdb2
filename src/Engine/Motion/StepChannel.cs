/*
 * Sets a field to the value of the key that Reached picks for the time. Key texts are parsed once,
 * when the channel is made.
 */
using Engine.Scenes;
using Engine.Templates;

namespace Engine.Motion;

/// <summary>For pictures, switches and whatever else has nothing in between.</summary>
internal sealed class StepChannel<T>(Node target, FieldPath field, (float Time, string Value)[] keys) : ClipChannel(target)
{
    private readonly Slot<T> _slot = field.Open<T>();
    private readonly (float Time, T Value)[] _keys = Array.ConvertAll(keys, key => (key.Time, (T)FieldTypes.Parse(typeof(T), key.Value)));

    /// <summary>
    /// Nothing is blended, so no earlier value is needed and Apply ignores the share.
    /// </summary>
    public override void Remember()
    {
    }

    public override void Apply(float time, float share, bool leaps) => _slot.Value = _keys[Reached(_keys, time)].Value;
}
