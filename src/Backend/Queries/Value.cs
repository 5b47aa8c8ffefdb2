using System.Globalization;

namespace Backend;

/// <summary>A key's value as clauses and sorting see it. 1 equals 1.0 and a date equals itself in any spelling; a number never equals a text.</summary>
internal readonly record struct Value(Value.Kinds Kind, decimal Number = 0, string? Text = null) : IComparable<Value>
{
    private const double Largest = 1e28;

    /// <summary>In the order in which they are sorted.</summary>
    public enum Kinds
    {
        Absent,
        Flag,
        Number,
        Date,
        Text,
    }

    public static Value Of(JsonNode? node) => node switch
    {
        JsonValue value when value.TryGetValue(out string? text) => Of(text),
        JsonValue value when value.TryGetValue(out long number) => new(Kinds.Number, number),
        JsonValue value when value.TryGetValue(out int number) => new(Kinds.Number, number),
        JsonValue value when value.TryGetValue(out double number) => new(Kinds.Number, (decimal)Math.Clamp(number, -Largest, Largest)),
        JsonValue value when value.TryGetValue(out bool flag) => new(Kinds.Flag, flag ? 1 : 0),
        _ => default,
    };

    public DateTime? Date => Kind == Kinds.Date ? new DateTime((long)Number) : null;

    public int CompareTo(Value other) =>
        Kind != other.Kind ? Kind.CompareTo(other.Kind)
        : Kind == Kinds.Text ? string.CompareOrdinal(Text, other.Text)
        : Number.CompareTo(other.Number);

    private static Value Of(string text) =>
        text is [_, _, _, _, '-', _, _, '-', _, _, 'T', ..]
        && DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTimeOffset date)
            ? new(Kinds.Date, date.UtcTicks)
            : new(Kinds.Text, Text: text);
}
