namespace Game.Events;

/// <summary>All achievements have been measured anew.</summary>
/// <param name="Reached">Those that now have a reward to claim, and are worth a word.</param>
public sealed record ArchivementNews(IReadOnlyList<ArchivementData> Reached);
