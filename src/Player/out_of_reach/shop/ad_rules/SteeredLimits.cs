using System.Text.Json.Nodes;
using Foundation;

namespace Game.OutOfReach;

/// <summary>The numbers with which the mediating network steers one rule. After one failure it is never asked again.</summary>
/// <param name="query">Gives JSON for a placement or for "global", if there is any. None where that network doesn't exist.</param>
internal sealed class SteeredLimits(Func<string, string?>? query)
{
    public bool IsAvailable => query is not null;

    public bool ErrorHappen { get; private set; }

    /// <summary>What was read last.</summary>
    public JsonObject? Config { get; private set; }

    public JsonObject? Fetch(string id) => Config = query!(id) is { } json ? JsonNode.Parse(json)!.AsObject() : null;

    /// <summary>None for a number that is missing, 0 or can't be read.</summary>
    public int? GetValue(string key, Func<JsonObject?> source)
    {
        if (!IsAvailable || ErrorHappen)
        {
            return null;
        }

        try
        {
            return source()?[key]?.GetValue<int>() is { } value and not 0 ? value : null;
        }
        catch (Exception exception)
        {
            Log.Warning("The limits of an advertisement can't be read", ("key", key), ("reason", exception.Message));
            ErrorHappen = true;
            return null;
        }
    }

    public void Dump()
    {
        Log.Info($"Dump Sub config null:{Config is null}");
        if (Config is not null)
        {
            Log.Info(Config.ToJsonString());
        }
    }
}
