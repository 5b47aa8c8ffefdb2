using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>One friend of its owner, as last heard of. A friendship is two such records, one with each player.</summary>
public sealed class CloudFriendData : CloudObject
{
    private int[]? _stars;
    private int[]? _scores;

    public CloudFriendData() => this[ShareBucket.TypeKey] = (int)ShareDataType.Friend;

    public DateTime SendHeartTime
    {
        get => this.Date("Value1");
        set => this["Value1"] = value.ToMongoDate();
    }

    /// <summary>From then on they can be asked for a heart again.</summary>
    public DateTime RequestHeartTime
    {
        get => this.Date("Value2");
        set => this["Value2"] = value.ToMongoDate();
    }

    public DateTime SendHelpTime
    {
        get => this.Date("Value3");
        set => this["Value3"] = value.ToMongoDate();
    }

    /// <summary>From then on they can be asked for help again.</summary>
    public DateTime RequestHelpTime
    {
        get => this.Date("Value4");
        set => this["Value4"] = value.ToMongoDate();
    }

    public string FriendUserId
    {
        get => this.Text("Value5");
        set => this["Value5"] = value;
    }

    public string DisplayName
    {
        get => this.Text("Value6");
        set => this["Value6"] = value;
    }

    /// <summary>Their newest stage.</summary>
    public int AvailabeStage
    {
        get => this.Number("Value7");
        set => this["Value7"] = value;
    }

    /// <summary>For each stage. A friend made from a request has none at first, but has <see cref="TotalStars"/>.</summary>
    public int[] Stars
    {
        get => _stars ??= ReadStages("Value8");
        set
        {
            _stars = [.. value];
            this["Value8"] = StringHelper.TransArrayIntToString(_stars);
        }
    }

    public int[] Scores
    {
        get => _scores ??= ReadStages("Value9");
        set
        {
            _scores = [.. value];
            this["Value9"] = StringHelper.TransArrayIntToString(_scores);
        }
    }

    /// <summary>The number of a built-in face, or the address of a picture.</summary>
    public string HeadUrl
    {
        get => this.Text("Value10");
        set => this["Value10"] = value;
    }

    public int FinishedStage
    {
        get => this.Number("Value11");
        set => this["Value11"] = value;
    }

    public DateTime LastLoginTime
    {
        get => this.Date("Value12");
        set => this["Value12"] = value.ToMongoDate();
    }

    public int TotalStars
    {
        get => this.Number("Value13");
        set => this["Value13"] = value;
    }

    /// <summary>Empty unless they came from a social network.</summary>
    public string SocialPlateformId
    {
        get => this.Text("Value14");
        set => this["Value14"] = value;
    }

    public KiiFriendEnterMode EnterMode => Has("Invite") ? KiiFriendEnterMode.Invite : KiiFriendEnterMode.SelfJoin;

    public bool IsNew => this.Text("Invite") == "1";

    /// <summary>Writes into it all that an account tells of its player.</summary>
    internal CloudFriendData Describing(CloudGameUser friend, DateTime lastSeen)
    {
        FriendUserId = friend.UserId ?? "";
        DisplayName = friend.DisplayName;
        HeadUrl = friend.HeadUrl;
        AvailabeStage = friend.Number("AvailabeStage");
        FinishedStage = friend.Number("FinishedStageCount");
        Stars = friend.Stars;
        TotalStars = friend.Stars.Total();
        Scores = friend.Scores;
        LastLoginTime = lastSeen;
        return this;
    }

    /// <summary>Takes over the same record as it was loaded. An ask that was made meanwhile still counts.</summary>
    internal CloudFriendData RefreshedFrom(CloudFriendData loaded)
    {
        DateTime heart = RequestHeartTime;
        DateTime help = RequestHelpTime;
        LoadFromCloudObject(loaded, coverHead: true);
        _stars = _scores = null;
        RequestHeartTime = heart > RequestHeartTime ? heart : RequestHeartTime;
        RequestHelpTime = help > RequestHelpTime ? help : RequestHelpTime;
        return this;
    }

    private int[] ReadStages(string key) => StringHelper.TransStringToIntArray(this.Text(key), CapsConfig.TotalStageCount);
}
