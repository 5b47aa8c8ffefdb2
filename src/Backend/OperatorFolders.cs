namespace Backend;

/// <summary>Where the operators' files stand. A file of the same name in the backend's own folder holds over them.</summary>
/// <param name="Cloud">What only the backend reads: notices, codes, rooms and the like.</param>
/// <param name="Config">The game's tables, of which the backend serves the flags and the offers.</param>
public sealed record OperatorFolders(string Cloud, string Config);
