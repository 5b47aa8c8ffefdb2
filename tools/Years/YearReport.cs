namespace Tools.Years;

/// <summary>What has become of a player.</summary>
/// <param name="Kills">Visits that have ended by a power cut.</param>
/// <param name="Granted">How often something came to them, by the ledger's reasons.</param>
/// <param name="Complaint">None from who has had a good year.</param>
internal sealed record YearReport(int Seed, int Visits, int Kills, int Stages, Dictionary<string, int> Granted, string? Complaint);
