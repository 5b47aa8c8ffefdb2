namespace Game.Config;

/// <summary>An entry of the save, whatever it holds.</summary>
public abstract class SavedEntry(string key)
{
    public bool Exists => DB.HasKey(Key);

    protected string Key => key;

    public void Delete() => DB.DeleteKey(Key);

    /// <inheritdoc cref="DB.KeepAside(string)"/>
    public void KeepAside() => DB.KeepAside(Key);
}
