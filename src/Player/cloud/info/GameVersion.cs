namespace Game.Cloud;

/// <summary>What the operators say to a range of clients: that there is a newer one, and whether theirs may still be played.</summary>
public sealed class GameVersion
{
    public int LowVersion { get; set; }

    /// <summary>The end of the range, and the version that is announced.</summary>
    public int LatestVersion { get; set; }

    /// <summary>What is new in it, or the key of a text.</summary>
    public string? UpdateContent { get; set; }

    public string? DownLoadUrl { get; set; }

    /// <summary>Empty for every channel that has no entry of its own. An entry without it holds for nobody.</summary>
    public string? VersionChannel { get; set; }

    /// <summary>Above 0, like the next, for yes.</summary>
    public int Ban { get; set; }

    public int ForceUpdate { get; set; }

    public bool IsFor(int client, string channel) => LowVersion <= client && client <= LatestVersion && VersionChannel == channel;
}
