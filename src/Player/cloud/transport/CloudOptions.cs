namespace Game.Cloud;

/// <summary>Which cloud a run of the game has.</summary>
public sealed record CloudOptions
{
    /// <summary>No cloud: nothing is sent, and the game is offline.</summary>
    public static CloudOptions None { get; } = new() { IsNone = true };

    public bool IsNone { get; private init; }

    /// <summary>The backend's folder, if it isn't "cloud" beside the save. Saves that share one are players of one world.</summary>
    public string? Folder { get; init; }

    public CloudServerType ServerType { get; init; } = CloudServerType.Norvanta;

    /// <param name="text">A folder, or "none".</param>
    /// <param name="from">Where the folder is looked for.</param>
    public static CloudOptions Parse(string text, string from) => text == "none" ? None : new CloudOptions { Folder = Path.GetFullPath(text, from) };

    public string FolderFor(string saveFolder) => Folder ?? Path.Combine(saveFolder, "cloud");
}
