using System.Text.Json;
using System.Text.Json.Nodes;
using Foundation;

namespace Game.Cloud;

/// <summary>Reads what operators write by hand. Whatever is broken is logged and dropped, and takes nothing else with it.</summary>
internal static class OperatorData
{
    /// <summary>None for a text that isn't JSON.</summary>
    public static JsonNode? Parse(string what, string? json) => TryRead(what, () => ParseStrictly(json ?? ""));

    /// <summary>The same for JSON in the form of <see cref="ZipHelper"/>.</summary>
    public static JsonNode? Unpack(string what, string packed) => TryRead(what, () => ParseStrictly(ZipHelper.GZipDecompressString(packed)));

    public static string Pack<T>(List<T> records) => ZipHelper.GZipCompressString(JsonSerializer.Serialize(records, CloudJson.Options));

    /// <summary>The entries that can be read; none without a list.</summary>
    public static List<T> ListOf<T>(JsonNode? list)
        where T : class
    {
        if (list is not (null or JsonArray))
        {
            Drop(typeof(T).Name, "no list");
        }

        return [.. (list as JsonArray ?? []).Select(entry => TryRead(typeof(T).Name, () => entry.Deserialize<T>(CloudJson.Options))).OfType<T>()];
    }

    public static void Drop(string what, string reason) => Log.Warning("[Cloud] dropped", ("what", what), ("reason", reason));

    private static JsonNode? ParseStrictly(string json) => JsonNode.Parse(json, documentOptions: new JsonDocumentOptions { AllowDuplicateProperties = false });

    private static T? TryRead<T>(string what, Func<T?> read)
        where T : class
    {
        try
        {
            return read() ?? throw new JsonException("empty");
        }
        catch (Exception fault) when (fault is JsonException or FormatException or InvalidDataException)
        {
            Drop(what, fault.Message);
            return null;
        }
    }
}
