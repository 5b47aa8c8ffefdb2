using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>What objects and accounts have in common: keys and values in one flat JSON object.</summary>
public abstract class CloudRecord
{
    /// <summary>What is read, written and sent.</summary>
    internal JsonObject ClientData { get; } = [];

    /// <summary>The values as they were last loaded. Of objects only kept for our own kind of server.</summary>
    internal Dictionary<string, JsonNode?> ServerData { get; } = [];

    /// <summary>None for a key that isn't there.</summary>
    public JsonNode? this[string key]
    {
        get => ClientData[key];
        set => ClientData[key] = value?.Parent is null ? value : value.DeepClone();
    }

    public bool Has(string key) => ClientData.ContainsKey(key);

    /// <summary>The type's default for a key that isn't there. Numbers are also read from texts, and a text from anything.</summary>
    /// <exception cref="FormatException">The value can't be read as that type.</exception>
    public T? Get<T>(string key) => CloudJson.Read<T>(this[key]);

    /// <summary>Takes over each member; keys that aren't among them stay.</summary>
    /// <param name="remember">In <see cref="ServerData"/> too.</param>
    private protected void Take(JsonObject data, bool remember)
    {
        // It may be this record's own data.
        foreach ((string key, JsonNode? value) in data.ToArray())
        {
            ClientData[key] = value?.DeepClone();
            if (remember)
            {
                // A value is replaced and never changed, so both can hold the same.
                ServerData[key] = ClientData[key];
            }
        }
    }
}
