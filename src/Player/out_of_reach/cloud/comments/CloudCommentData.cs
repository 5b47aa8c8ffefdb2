using Game.App;
using Game.Cloud;

namespace Game.OutOfReach;

/// <summary>What a player has said about a stage, or about the day in a room of the challenge.</summary>
public sealed class CloudCommentData(CloudObject data)
{
    /// <summary>One that stands in where there is none. It can't be saved.</summary>
    public CloudCommentData()
        : this(new CloudObject())
    {
    }

    public string Id { get; } = data.Id;

    public string DisplayName { get; init; } = data.Text("DisplayName");

    public string UserId { get; } = data.Owner;

    /// <summary>Its likes.</summary>
    public int Sentiment { get; set; } = data.Number("Sentiment");

    public string Comment { get; init; } = data.Text("Comment");

    public string HeadUrl { get; } = data.Text("HeadUrl");

    public int CommentState { get; } = data.Number("CommentState");

    /// <summary>The author's in the challenge, like the next.</summary>
    public int Rank { get; } = data.Number("Rank");

    public int Score { get; } = data.Number("Score");

    /// <summary>In UTC.</summary>
    public DateTime CreateTime { get; } = data.Has("_created") ? data.CreateTime : GlobalVars.TimeUtcNow;

    public int Level { get; } = data.Number("Level");

    /// <summary>Stores its likes, without waiting for the answer.</summary>
    public void Save()
    {
        data["Sentiment"] = Sentiment;
        data.Save();
    }

    /// <summary>The object of a new comment by the player.</summary>
    internal static CloudObject Draft(CloudBucket bucket, string content)
    {
        CloudObject draft = bucket.CreateNewObj();
        draft["DisplayName"] = CloudGameUser.Current.DisplayName;
        draft["HeadUrl"] = CloudGameUser.Current.HeadUrl;
        draft["Comment"] = content;
        draft["Sentiment"] = 0;
        draft["CommentState"] = 0;
        return draft;
    }
}
