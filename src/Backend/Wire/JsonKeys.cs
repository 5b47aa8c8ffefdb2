using System.Globalization;

namespace Backend;

/// <summary>Reads the keys of records, in which a client may have put anything.</summary>
internal static class JsonKeys
{
    public static string? AsText(this JsonNode? node) => node is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    public static string? Text(this JsonObject record, string key) => record[key].AsText();

    /// <summary>A whole number, also one that was sent as text.</summary>
    public static long? Whole(this JsonObject record, string key) => record[key] switch
    {
        JsonValue value when value.TryGetValue(out long number) => number,
        JsonValue value when value.TryGetValue(out int number) => number,
        var other => long.TryParse(other.AsText(), CultureInfo.InvariantCulture, out long number) ? number : null,
    };

    public static string NeededText(this JsonObject record, string key) => record.Text(key) is { Length: > 0 } text ? text : throw Missing(key);

    public static long NeededWhole(this JsonObject record, string key) => record.Whole(key) ?? throw Missing(key);

    public static T Needed<T>(this JsonObject record, string key)
        where T : JsonNode => record[key] as T ?? throw Missing(key);

    public static bool? Flag(this JsonObject record, string key) => record[key] is JsonValue value && value.TryGetValue(out bool flag) ? flag : null;

    public static JsonObject Copy(this JsonObject record) => record.DeepClone().AsObject();

    /// <summary>Writes all keys of <paramref name="other"/> over the record's.</summary>
    public static void Take(this JsonObject record, IEnumerable<KeyValuePair<string, JsonNode?>> other)
    {
        foreach ((string key, JsonNode? value) in other)
        {
            record[key] = value?.DeepClone();
        }
    }

    private static Refusal Missing(string key) => Refusal.Unreadable($"\"{key}\" is missing");
}
