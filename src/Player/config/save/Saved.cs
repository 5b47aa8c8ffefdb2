namespace Game.Config;

/// <summary>A value that a feature keeps in the save, with its key and what stands for it until it is set.</summary>
public sealed class Saved<T>(string key, T initial) : SavedEntry(key)
    where T : notnull
{
    public T Value
    {
        get => DB.Saved(initial, Key);
        set => DB.Save(value, Key);
    }

    /// <summary>For a value without a fixed beginning.</summary>
    public T Or(T other) => DB.Saved(other, Key);
}
