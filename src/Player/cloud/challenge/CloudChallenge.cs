namespace Game.Cloud;

/// <summary>One player's result of a day in a room.</summary>
public sealed class CloudChallenge
{
    public CloudChallenge()
    {
    }

    public CloudChallenge(CloudObject data)
    {
        ChallengeScore = data.Number("ChallengeScore");
        ChallengeLevel = data.Number("ChallengeLevel");
        ChallengeName = data.Text("ChallengeName");
        HeadImg = data.Number("HeadImg");
        HeadUrl = data.Text("HeadUrl");
        UserId = data.Text("UserId");
    }

    /// <summary>What it ranks by: the stages times <see cref="CloudStore.ChallengeLevelScore"/>, and the points.</summary>
    public int ChallengeScore { get; set; }

    /// <summary>The stages that were won.</summary>
    public int ChallengeLevel { get; set; }

    public string ChallengeName { get; set => field = value ?? ""; } = "";

    public int HeadImg { get; set; }

    public int OrderIndex { get; set; }

    public string HeadUrl { get; set => field = value ?? ""; } = "";

    public string UserId { get; set => field = value ?? ""; } = "";

    public int TempScore { get; set; }
}
