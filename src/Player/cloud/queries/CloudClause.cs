/*
 * Builds conditions for bucket queries as JSON trees, through static factories that check their
 * arguments and throw before anything is sent. Comparisons, prefixes and value lists pass through
 * OnField, which makes one leaf; And and Or combine finished clauses through Join. A clause isn't
 * changed once built: ToJson gives a copy, and CloudQuery puts such a copy under its own "clause".
 */
using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>A condition on the objects of a bucket. A value is a number, a text, a truth value or a date.</summary>
public sealed class CloudClause
{
    private readonly JsonObject _json;

    private CloudClause(JsonObject json) => _json = json;

    public static CloudClause Equals(string key, JsonNode? value) => OnField("eq", key, ("value", value));

    public static CloudClause NotEquals(string key, JsonNode? value)
    {
        JsonObject equal = Equals(key, value).ToJson();
        // Equals takes any node, but its negation is narrower: null, an object, an array or a date
        // ends in an ArgumentException.
        object plain = value is JsonValue ? value.GetValue<object>() : Given(value);
        return plain is bool or int or long or double or string
            ? new CloudClause(new JsonObject { ["type"] = "not", ["clause"] = equal })
            : throw new ArgumentException($"Unsupported type: {plain.GetType().Name}");
    }

    /// <summary>
    /// Only one limit is written. For 3 &lt; x &lt;= 7, And joins GreaterThan(key, 3) with
    /// LessThanOrEqual(key, 7).
    /// </summary>
    public static CloudClause GreaterThan(string key, JsonNode value) => OnField("range", key, ("lowerLimit", value), ("lowerIncluded", false));

    public static CloudClause GreaterThanOrEqual(string key, JsonNode value) => OnField("range", key, ("lowerLimit", value), ("lowerIncluded", true));

    public static CloudClause LessThan(string key, JsonNode value) => OnField("range", key, ("upperLimit", value), ("upperIncluded", false));

    public static CloudClause LessThanOrEqual(string key, JsonNode value) => OnField("range", key, ("upperLimit", value), ("upperIncluded", true));

    public static CloudClause InWithIntValue(string key, params int[] values) => In(key, values);

    public static CloudClause InWithLongValue(string key, params long[] values) => In(key, values);

    public static CloudClause InWithDoubleValue(string key, params double[] values) => In(key, values);

    public static CloudClause InWithStringValue(string key, params string[] values) => In(key, values);

    public static CloudClause StartsWith(string key, string value) => OnField("prefix", Key(key), ("prefix", Given(value)));

    public static CloudClause And(params CloudClause[] clauses) => Join("and", clauses);

    public static CloudClause Or(params CloudClause[] clauses) => Join("or", clauses);

    /// <summary>A copy, so that one clause can stand in several queries.</summary>
    public JsonObject ToJson() => _json.DeepClone().AsObject();

    private static string Key(string? key) => key ?? throw new ArgumentException("key is null");

    private static T Given<T>(T? value) => value ?? throw new ArgumentException("value is null");

    private static CloudClause OnField(string type, string key, params (string Name, JsonNode? Value)[] members)
    {
        var json = new JsonObject { ["type"] = type, ["field"] = Key(key) };
        foreach ((string name, JsonNode? value) in members)
        {
            // A JsonNode can have only one parent, so without the copy a value that already stands
            // in another tree would throw. A null is written as JSON null.
            json[name] = value?.DeepClone();
        }

        return new CloudClause(json);
    }

    private static CloudClause In<T>(string key, T[]? values)
    {
        Key(key);
        // An empty list is turned into null, so that Given rejects it like a missing one.
        T[] given = Given(values is [] ? null : values);
        return given.Any(value => value is null)
            ? throw new InvalidOperationException("Invalid param given!", new ArgumentException("value is null"))
            : OnField("in", key, ("values", new JsonArray([.. given.Select(value => JsonValue.Create(value))])));
    }

    /// <summary>
    /// The order of the cases matters: a null list must be caught before Any reads it, and a null
    /// clause before a single one is returned. And(a) gives a itself, without a wrapper; And(a, b)
    /// gives type "and" with copies of both.
    /// </summary>
    private static CloudClause Join(string type, CloudClause[]? clauses) => clauses switch
    {
        null => throw new ArgumentException("Clause can not be null"),
        [] => throw new ArgumentException("No clause found"),
        _ when clauses.Any(clause => clause is null) => throw new ArgumentException("Invalid arugment.", new ArgumentException("clause is null")),
        [var only] => only,
        _ => new CloudClause(new JsonObject { ["type"] = type, ["clauses"] = new JsonArray([.. clauses.Select(clause => clause.ToJson())]) }),
    };
}
