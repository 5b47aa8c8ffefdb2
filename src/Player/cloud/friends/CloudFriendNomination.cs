/*
 * Holds one row of the bucket that TodaysBucket names after the server's year and its unpadded day
 * of the year, so 5 February 2024 gives GameFriendNomination202436; FriendSuggestions queries that
 * bucket and filters the rows by UserId.
 */
using System.Globalization;
using System.Text.Json.Serialization;
using Game.App;

namespace Game.Cloud;

/// <summary>A player who is suggested as a friend today.</summary>
public sealed class CloudFriendNomination
{
    public int AvailabeStage { get; init; }

    public int FriendCount { get; init; }

    [JsonPropertyName("Reputation")]
    public int Repuation { get; init; }

    /// <summary>
    /// A null in the row turns into empty text, so readers can compare it without a check.
    /// </summary>
    public string UserId { get; init => field = value ?? ""; } = "";

    public int TotalStar { get; init; }

    public string DisplayName { get; init => field = value ?? ""; } = "";

    public string HeadUrl { get; init => field = value ?? ""; } = "";

    [JsonIgnore]
    public bool HasSendRequest { get; set; }

    /// <summary>Each day has its own.</summary>
    public static CloudBucket TodaysBucket() =>
        new(string.Create(CultureInfo.InvariantCulture, $"GameFriendNomination{GlobalVars.ServerTime.Year}{GlobalVars.ServerTime.DayOfYear}"));
}
