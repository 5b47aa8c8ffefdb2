using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine.Scripts;

/// <summary>
/// The state of the program as a script sees it. Each subsystem adds its own section, which is written
/// anew whenever somebody looks.
/// </summary>
public sealed class Dump
{
    private static readonly JsonSerializerOptions Format = new() { WriteIndented = true, Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly List<(string Name, Func<JsonNode?> Write)> _sections = [];

    /// <summary>Several who write objects may share a name: the section then has the members of all.</summary>
    public void Add(string name, Func<JsonNode?> write)
    {
        int index = _sections.FindIndex(section => section.Name == name);
        if (index < 0)
        {
            _sections.Add((name, write));
            return;
        }

        Func<JsonNode?> earlier = _sections[index].Write;
        _sections[index] = (name, () => new JsonObject([.. MembersOf(earlier()), .. MembersOf(write())]));

        static IEnumerable<KeyValuePair<string, JsonNode?>> MembersOf(JsonNode? section) =>
            (section?.AsObject() ?? []).Select(member => KeyValuePair.Create(member.Key, member.Value?.DeepClone()));
    }

    public JsonObject ReadAll() => new(_sections.Select(section => KeyValuePair.Create(section.Name, section.Write())));

    public void Save(string file) => File.WriteAllText(file, ReadAll().ToJsonString(Format) + "\n");

    /// <summary>The value at a path such as "stage.goals.0", as text.</summary>
    public string Read(string path)
    {
        string[] parts = path.Split('.');
        JsonNode? value = _sections.Find(section => section.Name == parts[0]).Write?.Invoke()
            ?? throw new ScriptException($"there is no '{parts[0]}'");
        string seen = parts[0];
        foreach (string part in parts.Skip(1))
        {
            seen += "." + part;
            value = value switch
            {
                JsonObject fields when fields.TryGetPropertyValue(part, out JsonNode? field) => field,
                JsonArray items when int.TryParse(part, out int index) && index >= 0 && index < items.Count => items[index],
                _ => throw new ScriptException($"there is no '{seen}'"),
            };
        }

        return value?.ToString() ?? "null";
    }
}
