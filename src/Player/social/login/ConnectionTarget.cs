namespace Game.Social;

/// <summary>What the player gets into by connecting.</summary>
/// <param name="Name">As the account spells it; none for a new account.</param>
/// <param name="Gold">Coins that the connection pays.</param>
/// <param name="LeavesFriends">Friends were made as a guest, whose account stays behind.</param>
public readonly record struct ConnectionTarget(string? Name, int Level, int Gold, bool LeavesFriends);
