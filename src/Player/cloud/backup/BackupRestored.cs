namespace Game.Cloud;

/// <summary>News: the account has gone back to what it was.</summary>
/// <param name="Version">Of the game, up to which the operators have undone it.</param>
public readonly record struct BackupRestored(int Version);
