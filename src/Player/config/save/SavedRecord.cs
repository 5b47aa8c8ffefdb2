using System.Collections;
using System.Reflection;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Game.Config;

/// <summary>
/// Reads a record of numbers out of its JSON text. A damaged text is read value by value: what can't be
/// understood counts as nothing, in its place, and a text that was cut off is read as far as it goes.
/// </summary>
internal static partial class SavedRecord
{
    private static readonly JsonSerializerOptions Strict = new() { RespectNullableAnnotations = true };

    public static T Read<T>(string text, out bool whole)
        where T : new()
    {
        whole = true;
        try
        {
            return JsonSerializer.Deserialize<T>(text, Strict) ?? new T();
        }
        catch (JsonException)
        {
            whole = false;
            return (T)Convert(ReadAsFarAsPossible(Word().Replace(text, MendWord)), typeof(T));
        }
    }

    /// <summary>A name in quotes, or anything between the signs that give the text its structure.</summary>
    [GeneratedRegex("""(?<name>"[^"]*")|[^\[\]{}:,"\s]+""")]
    private static partial Regex Word();

    [GeneratedRegex(@"^(-?(0|[1-9]\d*)(\.\d+)?([eE][-+]?\d+)?|true|false)$")]
    private static partial Regex Value();

    private static string MendWord(Match word) =>
        word.Groups["name"].Success || Value().IsMatch(word.Value) ? word.Value : "0";

    private static JsonNode? ReadAsFarAsPossible(string text)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text), isFinalBlock: false, state: default);
        var open = new Stack<JsonNode>();
        JsonNode? root = null;
        string name = "";
        try
        {
            while (reader.Read())
            {
                switch (reader.TokenType)
                {
                    case JsonTokenType.PropertyName:
                        name = reader.GetString()!;
                        break;
                    case JsonTokenType.EndArray or JsonTokenType.EndObject:
                        open.Pop();
                        break;
                    case JsonTokenType.StartArray or JsonTokenType.StartObject:
                        JsonNode inner = reader.TokenType == JsonTokenType.StartArray ? new JsonArray() : new JsonObject();
                        root ??= inner;
                        Add(open, name, inner);
                        open.Push(inner);
                        break;
                    case JsonTokenType.String:
                        Add(open, name, reader.GetString());
                        break;
                    default:
                        Add(open, name, JsonNode.Parse(reader.ValueSpan));
                        break;
                }
            }
        }
        catch (JsonException)
        {
            // What came before it has been read.
        }

        return root;
    }

    private static void Add(Stack<JsonNode> open, string name, JsonNode? value)
    {
        if (open.TryPeek(out JsonNode? parent))
        {
            if (parent is JsonArray array)
            {
                array.Add(value);
            }
            else
            {
                parent[name] = value;
            }
        }
    }

    private static object Convert(JsonNode? node, Type type)
    {
        object empty = Activator.CreateInstance(type)!;
        if (empty is IList list)
        {
            foreach (JsonNode? element in node as JsonArray ?? [])
            {
                list.Add(Convert(element, type.GetGenericArguments()[0]));
            }

            return list;
        }

        if (type.IsClass)
        {
            foreach (PropertyInfo property in type.GetProperties())
            {
                if (node is JsonObject members && members.TryGetPropertyValue(property.Name, out JsonNode? member))
                {
                    property.SetValue(empty, Convert(member, property.PropertyType));
                }
            }

            return empty;
        }

        try
        {
            return node.Deserialize(type) ?? empty;
        }
        catch (JsonException)
        {
            return empty;
        }
    }
}
