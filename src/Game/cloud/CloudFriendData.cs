namespace Game.Cloud;

/// <summary>What is known of another player.</summary>
public sealed class CloudFriendData
{
    public string DisplayName { get; init; } = "";

    public int TotalStars { get; init; }

    /// <summary>Their newest stage.</summary>
    public int AvailabeStage { get; init; }

    /// <summary>The number of a built-in face, or the address of a picture.</summary>
    public string HeadUrl { get; init; } = "";

    /// <summary>No picture is fetched yet.</summary>
    public string HeadPicture => HeadUrl.Length == 0 ? "Head1" : HeadUrl.Contains("http") ? "HeadLoading" : $"Head{HeadUrl}";
}
