namespace Game.Cloud;

/// <summary>The days on which the operators run something.</summary>
public sealed record ActivityItem(DateTime StartDate, DateTime EndDate, string? Name);
