using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Game.Cloud;

/// <summary>The one way in which the cloud's JSON is read and written.</summary>
public static class CloudJson
{
    /// <summary>For plain records, whose properties are named like the keys.</summary>
    public static readonly JsonSerializerOptions Options = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        AllowDuplicateProperties = false,
    };

    /// <summary>None unless the text is a JSON object.</summary>
    public static JsonObject? Parse(string? text)
    {
        try
        {
            return JsonNode.Parse(text ?? "", documentOptions: new JsonDocumentOptions { AllowDuplicateProperties = false }) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static string Write(JsonNode value) => value.ToJsonString(Options);

    /// <summary>The type's default for no value. Numbers are also read from texts, and a text from anything.</summary>
    /// <exception cref="FormatException">The value can't be read as that type.</exception>
    public static T? Read<T>(JsonNode? value)
    {
        if (value is null)
        {
            return default;
        }

        if (value is JsonValue plain && plain.TryGetValue(out T? same))
        {
            return same;
        }

        try
        {
            return Type.GetTypeCode(typeof(T)) is TypeCode.Object or TypeCode.DateTime || typeof(T).IsEnum
                ? value.Deserialize<T>(Options)
                : (T)Convert.ChangeType(TextOf(value), typeof(T), CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is JsonException or OverflowException or FormatException)
        {
            // Without the cause, which quotes the value: it may be a secret.
            throw new FormatException($"{value.GetPath()} is no {typeof(T).Name}");
        }
    }

    private static string TextOf(JsonNode value) => value.GetValueKind() == JsonValueKind.String ? value.Deserialize<string>()! : Write(value);
}
