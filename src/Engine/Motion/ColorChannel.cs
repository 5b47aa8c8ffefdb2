/*
 * Blends colours between a track's keys and writes the result through the slot; for a share below
 * 1 it mixes from the colour Remember stored, so that call has to come first.
 */
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Motion;

internal sealed class ColorChannel(Node target, Slot<Rgba> slot, (float Time, string Value)[] keys) : ClipChannel(target)
{
    private readonly (float Time, Rgba Value)[] _keys = Array.ConvertAll(keys, key => (key.Time, Rgba.Parse(key.Value)));
    private Rgba _before;

    public override void Remember() => _before = slot.Value;

    public override void Apply(float time, float share, bool leaps)
    {
        int i = Reached(_keys, time);
        Rgba value = _keys[i].Value;
        // On the last key, or not past the reached key's time, that key's colour holds unblended.
        if (i + 1 < _keys.Length && time > _keys[i].Time)
        {
            value = Rgba.Lerp(value, _keys[i + 1].Value, (time - _keys[i].Time) / (_keys[i + 1].Time - _keys[i].Time));
        }

        slot.Value = share < 1 ? Rgba.Lerp(_before, value, share) : value;
    }
}
