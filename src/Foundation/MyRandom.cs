namespace Foundation;

/// <summary>
/// The reproducible source of chance. Its whole state is one 32-bit seed, so a board can be copied,
/// replayed and looked ahead by copying a number.
/// </summary>
public sealed class MyRandom(int seed)
{
    private const uint Step = 0x9E3779B9;

    public int GetSeed() => seed;

    public void SetSeed(int newSeed) => seed = newSeed;

    /// <summary>0 to 9999.</summary>
    public int Next() => Next(0, 10000);

    /// <summary>From <paramref name="min"/> up to, not including, <paramref name="max"/>.</summary>
    public int Next(int min, int max) =>
        max <= min ? min : min + (int)(((ulong)Draw() * (uint)(max - min)) >> 32);

    /// <summary>One of the items, of which there has to be at least one.</summary>
    public T Pick<T>(IReadOnlyList<T> items) => items[Next(0, items.Count)];

    public int Range(int min, int max) => Next(min, max);

    /// <summary>Both ends included.</summary>
    public float Next(float min, float max) => min + (max - min) * (Draw() / (float)uint.MaxValue);

    private uint Draw()
    {
        seed = unchecked(seed + (int)Step);
        uint z = (uint)seed;
        z = (z ^ (z >> 16)) * 0x85EBCA6B;
        z = (z ^ (z >> 13)) * 0xC2B2AE35;
        return z ^ (z >> 16);
    }
}
