namespace Game.Cloud;

/// <summary>News: a login has paid what an earlier run had booked and not lived to pay.</summary>
internal sealed record ClaimPaid(CloudReward Reward);
