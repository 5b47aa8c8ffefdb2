using System.Globalization;

namespace Backend;

/// <summary>What differs between the server types: their heads, the form of a user id, and the keys under which an account names itself.</summary>
internal sealed record Dialect(HeadNames Heads, string IdPrefix, string IdKey, string NumberKey, string? NumberDomain)
{
    /// <summary>Clients tell the types' ids apart by the dash.</summary>
    public static Dialect[] All { get; } =
    [
        new(HeadNames.Kii, "player-", "userID", "emailAddress", BackendSettings.NumberDomain),
        new(HeadNames.Norvanta, "player", "_id", "numid", NumberDomain: null),
    ];

    public static long? NumberOf(string? userId)
    {
        foreach (Dialect dialect in All)
        {
            if (userId?.StartsWith(dialect.IdPrefix, StringComparison.Ordinal) == true
                && long.TryParse(userId.AsSpan(dialect.IdPrefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out long number))
            {
                return number;
            }
        }

        return null;
    }

    public string IdOf(long number) => $"{IdPrefix}{number}";

    /// <summary>Writes id and number into a record that is about to be shown.</summary>
    public JsonObject Name(JsonObject record, long number)
    {
        record[IdKey] = IdOf(number);
        record[NumberKey] = NumberDomain is null ? number : $"{number}{NumberDomain}";
        return record;
    }
}
