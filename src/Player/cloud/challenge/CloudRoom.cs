using System.Text.Json.Serialization;

namespace Game.Cloud;

/// <summary>A room of the daily challenge, whose players are ranked among each other.</summary>
public sealed class CloudRoom
{
    public int RoomId { get; init; }

    public int EmptyPosition { get; init; }

    public int UserCount { get; init; }

    public int ChallengeUserCount { get; init; }

    /// <summary>Its tier: 0, 1 or 2.</summary>
    public int Area { get; init; }

    /// <summary>0 is closed, 1 open.</summary>
    public int State { get; init; }

    public string? ChallengeDay { get; init; }

    /// <summary><see cref="Top3"/> as JSON.</summary>
    public string? Top3User { get; init; }

    [JsonIgnore]
    public List<CloudChallenge> Top3 => field ??= ForeignValues.ListIn<CloudChallenge>(Top3User ?? "") ?? [];

    public string? Area1 { get; init; }

    public string? RoomName { get; init; }

    /// <summary>The room of an event. A player leaves it with the reward.</summary>
    [JsonIgnore]
    public bool IsActivity => Area1 == "activity";
}
