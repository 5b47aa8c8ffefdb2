namespace Game.Cloud;

/// <summary>The operators' order to take accounts back to how an earlier version of the game left them.</summary>
public sealed class CloudRollBack
{
    public int FromVersion { get; set; }

    /// <summary>No backup of a later version is restored.</summary>
    public int ToVersion { get; set; }

    /// <summary>It holds for everybody, not only for the <see cref="DebugAccounts"/>.</summary>
    public bool IsOpen { get; set; }

    /// <summary>Names of accounts, joined by commas.</summary>
    public string? DebugAccounts { get; set; }

    public string? Reason { get; set; }

    public bool HoldsFor(string? account) => IsOpen || (DebugAccounts ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Contains(account);
}
