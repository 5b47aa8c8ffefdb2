namespace Game.Events;

/// <summary>When an activity can begin.</summary>
/// <param name="lastTime">Minutes from a player's first sight of it; with 0 it lasts to its end date.</param>
public sealed record ActivityTimeParam(DateTime startDate, DateTime endDate, int lastTime);
