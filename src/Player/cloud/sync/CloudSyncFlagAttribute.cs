namespace Game.Cloud;

/// <summary>The account has a copy of this value of the profile. Where no mode stands, the larger of the two holds.</summary>
[AttributeUsage(AttributeTargets.Property)]
internal sealed class CloudSyncFlagAttribute(string cloudKey, CloudSyncMode uploadMode = CloudSyncMode.UseBetter) : Attribute
{
    public string CloudKey => cloudKey;

    public CloudSyncMode UploadMode { get; } = uploadMode;

    public CloudSyncMode DownloadMode { get; init; } = uploadMode;

    /// <summary>The key of a number without which this one means nothing. Its mode only decides while that is the same on both sides.</summary>
    public string? GoesWith { get; init; }

    /// <summary>It says what was taken whose goods lie in the save alone.</summary>
    public bool IsClaim { get; init; }
}
