namespace Game.Board;

/// <summary>A hash that is the same on every machine and in every run.</summary>
internal struct BoardHash()
{
    private ulong _value = 14695981039346656037;

    public readonly ulong Value => _value;

    public void Add(long value)
    {
        _value = (_value ^ (ulong)value) * 1099511628211;
        _value ^= _value >> 29;
    }
}
