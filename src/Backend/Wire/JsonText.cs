using System.Text;
using System.Text.Json;

namespace Backend;

/// <summary>Reads JSON from outside in such a way that nothing throws later, when it is used.</summary>
internal static class JsonText
{
    private static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false, MaxDepth = 32 };

    private static readonly JsonDocumentOptions HandWritten = Strict with { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static JsonObject? ParseSent(byte[] bytes) => Parse(Encoding.UTF8.GetString(bytes), Strict) as JsonObject;

    public static JsonNode? ParseHandWritten(string text) => Parse(text, HandWritten);

    /// <summary>What the backend wrote itself is sound unless the disk has changed it.</summary>
    public static JsonObject? ParseStored(string text)
    {
        try
        {
            return JsonNode.Parse(text) as JsonObject;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static JsonNode? Parse(string text, JsonDocumentOptions options)
    {
        try
        {
            JsonNode? node = JsonNode.Parse(text, documentOptions: options);

            // Texts are decoded only when they are used, and half a character fails then.
            _ = node?.ToJsonString();
            return node;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }
}
