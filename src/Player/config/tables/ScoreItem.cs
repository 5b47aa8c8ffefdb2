namespace Game.Config;

/// <summary>How much a reason changes a player's score, the first time and later. Some rows are thresholds.</summary>
public sealed record ScoreItem(float val, float valWhenRepeat);
