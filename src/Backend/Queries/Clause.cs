namespace Backend;

/// <summary>Which objects a query wants. It is tried on the objects themselves, so that stored and computed ones are treated alike.</summary>
internal sealed class Clause
{
    private readonly Func<JsonObject, bool> _matches;
    private readonly (string Field, Value Value)[] _fixed;

    private Clause(Func<JsonObject, bool> matches, params (string, Value)[] @fixed)
    {
        _matches = matches;
        _fixed = @fixed;
    }

    public static Clause All { get; } = new(_ => true);

    public static Clause Parse(JsonObject json) => json.Text("type") switch
    {
        "all" => All,
        "eq" => Equal(json.NeededText("field"), Operand(json["value"])),
        "not" => Not(Parse(json.Needed<JsonObject>("clause"))),
        "range" => Range(json.NeededText("field"), json),
        "in" => In(json.NeededText("field"), [.. json.Needed<JsonArray>("values").Select(Operand)]),
        "prefix" => Prefix(json.NeededText("field"), json.Text("prefix") ?? throw Refusal.Unreadable("A prefix is a text")),
        "and" => And(Parts(json)),
        "or" => Or(Parts(json)),
        _ => throw Refusal.Unreadable("No such type of clause"),
    };

    public bool Matches(JsonObject record) => _matches(record);

    /// <summary>The one value that every match has under this key, if there is one: a bucket then needs to look at less.</summary>
    public Value Fixes(string field) => _fixed.FirstOrDefault(entry => entry.Field == field).Value;

    private static Clause Equal(string field, Value value) => new(record => Value.Of(record[field]) == value, (field, value));

    private static Clause Not(Clause clause) => new(record => !clause.Matches(record));

    private static Clause In(string field, HashSet<Value> values) => new(record => values.Contains(Value.Of(record[field])));

    private static Clause Prefix(string field, string prefix) => new(record => record.Text(field)?.StartsWith(prefix, StringComparison.Ordinal) == true);

    private static Clause And(Clause[] parts) => new(record => parts.All(part => part.Matches(record)), [.. parts.SelectMany(part => part._fixed)]);

    private static Clause Or(Clause[] parts) => new(record => parts.Any(part => part.Matches(record)));

    private static Clause Range(string field, JsonObject json)
    {
        Clause[] limits = [.. Limit("lowerLimit", "lowerIncluded", side: 1), .. Limit("upperLimit", "upperIncluded", side: -1)];
        return limits.Length > 0 ? And(limits) : throw Refusal.Unreadable("A range needs a limit");

        Clause[] Limit(string key, string includedKey, int side)
        {
            if (!json.ContainsKey(key))
            {
                return [];
            }

            Value limit = Operand(json[key]);
            bool included = json.Flag(includedKey) ?? true;
            return [new(record => Value.Of(record[field]) is var value && value.Kind == limit.Kind
                && (value == limit ? included : Math.Sign(value.CompareTo(limit)) == side))];
        }
    }

    private static Clause[] Parts(JsonObject json) =>
        [.. json.Needed<JsonArray>("clauses").Select(part => Parse(part as JsonObject ?? throw Refusal.Unreadable("A clause is an object")))];

    private static Value Operand(JsonNode? node) =>
        Value.Of(node) is { Kind: not Value.Kinds.Absent } value ? value : throw Refusal.Unreadable("A clause lacks its value");
}
