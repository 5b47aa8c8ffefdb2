using System.Globalization;
using System.Text.Json.Serialization;

namespace Game.Cloud;

/// <summary>A code that the operators hand out, and what it gives.</summary>
public sealed class CloudReward
{
    public string? RewardCode { get; set; }

    public string? Name { get; set; }

    [JsonConverter(typeof(JsonStringEnumConverter))]
    public RewardCodeType CodeType { get; set; }

    [JsonConverter(typeof(JsonStringEnumConverter))]
    public RewardCodeGives RewardType { get; set; }

    /// <summary>How much, in digits.</summary>
    public string? Value1 { get; set; }

    public string? Value2 { get; set; }

    /// <summary>By the player's own clock, like the next.</summary>
    public DateTime StartTime { get; set; }

    public DateTime EndTime { get; set; }

    /// <summary>The number ids that may use it; without any, all may.</summary>
    public List<string>? UserIds { get; set; } = [];

    /// <summary>None when <see cref="Value1"/> is no amount.</summary>
    internal int? Amount => int.TryParse(Value1, NumberStyles.Integer, CultureInfo.InvariantCulture, out int amount) && amount >= 0 ? amount : null;

    internal bool CanBePaid => Enum.IsDefined(RewardType) && (Amount is not null || RewardType is RewardCodeGives.Prop or RewardCodeGives.OpenDev);

    public bool HoldsAt(DateTime now) => StartTime <= now && now <= EndTime;

    public bool IsFor(long numberId) => UserIds is null or [] || UserIds.Contains(numberId.ToString(CultureInfo.InvariantCulture));
}
