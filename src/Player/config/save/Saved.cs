namespace Game.Config;

/// <summary>A value that a feature keeps in the save, with its key and what stands for it until it is set.</summary>
public sealed class Saved<T>(string key, T initial)
    where T : notnull
{
    public T Value
    {
        get => DB.Saved(initial, key);
        set => DB.Save(value, key);
    }

    public bool Exists => DB.HasKey(key);

    public void Delete() => DB.DeleteKey(key);
}
