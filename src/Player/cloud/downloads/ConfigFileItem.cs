namespace Game.Cloud;

/// <summary>One file of a package.</summary>
/// <param name="FileName">Without folder and ending.</param>
/// <param name="Content">All of its text.</param>
public sealed record ConfigFileItem(string? FileName, string? Content)
{
    public int ConfigVersion { get; init; }

    public DateTime CreateTime { get; init; }
}
