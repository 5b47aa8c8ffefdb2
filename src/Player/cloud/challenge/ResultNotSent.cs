namespace Game.Cloud;

/// <summary>News: a run's result hasn't reached the server. The player has it sent again or gives it up.</summary>
internal readonly record struct ResultNotSent(ChallengeResultUpload Upload);
