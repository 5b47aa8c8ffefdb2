namespace Game.Cloud;

/// <summary>Says what would be wrong with the game if it had these files. Only the whole game can tell, which hands this in.</summary>
public delegate List<string> PackageCheck(IReadOnlyDictionary<string, string> files);
