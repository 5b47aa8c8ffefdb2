using System.Collections;

namespace Game.Config;

/// <summary>A list of whole numbers in the save. It is taken apart once, and each change is saved with it.</summary>
/// <param name="length">It has at least so many, 0 where the save has none.</param>
public sealed class SavedNumbers(string key, Func<int> length) : SavedEntry(key), IReadOnlyList<int>
{
    private int[] _numbers = [];
    private object? _entry;

    public SavedNumbers(string key, int length)
        : this(key, () => length)
    {
    }

    public int Length => Numbers.Length;

    int IReadOnlyCollection<int>.Count => Length;

    /// <summary>The save has a new object for each change of an entry, whoever makes it.</summary>
    private int[] Numbers
    {
        get
        {
            if (_entry != DB.Entry(Key) || _numbers.Length < length())
            {
                int[] saved = DB.GetIntArray(Key);
                _numbers = [.. saved, .. new int[Math.Max(length() - saved.Length, 0)]];
                _entry = DB.Entry(Key);
            }

            return _numbers;
        }
    }

    public int this[int index]
    {
        get => Numbers[index];
        set
        {
            Numbers[index] = value;
            Set(_numbers);
        }
    }

    /// <summary>An empty list changes nothing.</summary>
    public void Set(int[] numbers)
    {
        if (DB.SetIntArray(Key, numbers))
        {
            _numbers = numbers;
            _entry = DB.Entry(Key);
        }
    }

    // In place of the general ones, which leave garbage behind.
    public int Sum() => Numbers.Sum();

    public int ElementAtOrDefault(int index) => index >= 0 && index < Length ? _numbers[index] : 0;

    public IEnumerator<int> GetEnumerator() => Numbers.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
