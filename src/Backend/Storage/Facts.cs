namespace Backend;

/// <summary>The backend's own values: counters, and digests by which it notices a change.</summary>
internal sealed class Facts(Database database)
{
    /// <summary>1, 2, 3 and so on; never the same twice.</summary>
    public long Next(string counter) =>
        (long)database.Value("INSERT INTO facts VALUES ($1, 1) ON CONFLICT DO UPDATE SET value = value + 1 RETURNING value", counter)!;

    public long Current(string counter) => Read(counter) as long? ?? 0;

    public bool Holds(string name, string value) => value.Equals(Read(name));

    /// <summary>False when it held this value already.</summary>
    public bool Change(string name, string value)
    {
        if (Holds(name, value))
        {
            return false;
        }

        database.Execute("REPLACE INTO facts VALUES ($1, $2)", name, value);
        return true;
    }

    private object? Read(string name) => database.Value("SELECT value FROM facts WHERE name = $1", name);
}
