using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>Reads what other players have written. A value that is missing or makes no sense counts as none.</summary>
internal static class ForeignValues
{
    public static T? Or<T>(this JsonNode? value, T? none)
    {
        try
        {
            return value is null ? none : CloudJson.Read<T>(value);
        }
        catch (FormatException)
        {
            return none;
        }
    }

    public static string Text(this CloudRecord record, string key) => record[key].Or("")!;

    public static int Number(this CloudRecord record, string key) => record[key].Or(0);

    public static DateTime Date(this CloudRecord record, string key) => record[key].Or(DateTime.MinValue);

    /// <summary>The plain records of a JSON array; none for any other text.</summary>
    public static List<T>? ListIn<T>(string json)
        where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<List<T?>>(json, CloudJson.Options)?.OfType<T>().ToList();
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Stops at the largest number there is.</summary>
    public static int Total(this int[] numbers) => int.CreateSaturating(numbers.Sum(number => (long)number));
}
