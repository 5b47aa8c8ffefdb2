using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>The game's keys in the account. A text that isn't there reads as empty.</summary>
public sealed partial class CloudGameUser
{
    private const int TreeChoices = 30;

    /// <summary>Each list with the text that it stands for, so that it goes when the key changes.</summary>
    private readonly Dictionary<string, (string Text, int[] Numbers)> _lists = [];

    /// <summary>The highest stage that is open.</summary>
    public int AvailabeStage { get => this.Number("AvailabeStage"); set => this["AvailabeStage"] = value; }

    public int FinishedStageCount { get => this.Number("FinishedStageCount"); set => this["FinishedStageCount"] = value; }

    public int TotalStar { get => this.Number("TotalStar"); set => this["TotalStar"] = value; }

    /// <summary>The day of the current challenge, such as 2026_03_07.</summary>
    public string ChallengeDay { get => this.Text("ChallengeDay"); set => this["ChallengeDay"] = value; }

    /// <summary>How far that challenge has come; -1 without one.</summary>
    public int ChallengeLevel { get => this.Number("ChallengeLevel"); set => this["ChallengeLevel"] = value; }

    public int ChallengeScore { get => this.Number("ChallengeScore"); set => this["ChallengeScore"] = value; }

    public int ChallengeRank { get => this.Number("ChallengeRank"); set => this["ChallengeRank"] = value; }

    public int ChallengeRoomId { get => this.Number("ChallengeRoomId"); set => this["ChallengeRoomId"] = value; }

    public int ChallengeReputation { get => this.Number("ChallengeReputation"); set => this["ChallengeReputation"] = value; }

    /// <summary>Of the last claim of a challenge's reward.</summary>
    public string ClaimMark { get => this.Text("ChallengeClaimMark"); set => this["ChallengeClaimMark"] = value; }

    /// <summary>Reputation gained in the current week.</summary>
    public int PeriodRankScore { get => this.Number("PeriodRankScore"); set => this["PeriodRankScore"] = value; }

    /// <summary>The player's pet points.</summary>
    public int ChallengeFriendPoint { get => this.Number("ChallengeFriendPoint"); set => this["ChallengeFriendPoint"] = value; }

    public string Pets { get => this.Text("Pets"); set => this["Pets"] = value; }

    public string PetInChallenge { get => this.Text("PetInChallenge"); set => this["PetInChallenge"] = value; }

    /// <summary>Of the game that last saved the record.</summary>
    public string Version { get => this.Text("Version"); set => this["Version"] = value; }

    public string Archivements { get => this.Text("Archivements"); set => this["Archivements"] = value; }

    public string Statistics { get => this.Text("Statistics"); set => this["Statistics"] = value; }

    /// <summary>The number of a built-in head, or the address of a picture.</summary>
    public string HeadUrl { get => this.Text("HeadUrl"); set => this["HeadUrl"] = value; }

    /// <summary>Hearts accepted from friends today.</summary>
    public int FriendHeart { get => this.Number("FriendHeart"); set => this["FriendHeart"] = value; }

    /// <summary>Requests for a heart answered today.</summary>
    public int SendFriendHeart { get => this.Number("SendFriendHeart"); set => this["SendFriendHeart"] = value; }

    /// <summary>Likes received.</summary>
    public int Sentiment { get => this.Number("Sentiment"); set => this["Sentiment"] = value; }

    /// <summary>The account is named after an id of the social network.</summary>
    public bool IsConnected => this.Number("NewSocialUser") == 1;

    /// <summary>Under which the player has connected, and is found from elsewhere. In the game they may have taken another since.</summary>
    public string SocialName
    {
        get => this.Text("SocialName");
        set
        {
            this["SocialName"] = value;
            this["NewSocialUser"] = 1;
        }
    }

    public int InviteCollectStep { get => this.Number("InviteCollectStep"); set => this["InviteCollectStep"] = value; }

    public KiiUserType UserType { get => (KiiUserType)this.Number("UserType"); set => this["UserType"] = (int)value; }

    /// <summary>Challenge results that the server has taken.</summary>
    public int ChallengeCount => this.Number("ChallengeCount");

    /// <summary>By stage, the first at 0; the best scores alike.</summary>
    public int[] Stars { get => GetList("Stars", CapsConfig.TotalStageCount); set => SetList("Stars", value); }

    public int[] Scores { get => GetList("Scores", CapsConfig.TotalStageCount); set => SetList("Scores", value); }

    public int[] TreeSelectedState { get => GetList("TreeSelectedState", TreeChoices); set => SetList("TreeSelectedState", value); }

    private int[] GetList(string key, int size)
    {
        string text = this.Text(key);
        if (!_lists.TryGetValue(key, out (string Text, int[] Numbers) list) || list.Text != text)
        {
            _lists[key] = list = (text, StringHelper.TransStringToIntArray(text, size));
        }

        return list.Numbers;
    }

    private void SetList(string key, int[]? numbers)
    {
        this[key] = StringHelper.TransArrayIntToString(LocalUser.Current.StageAvailableCount > 0 ? numbers : null);
        _lists.Remove(key);
        if (numbers is not null)
        {
            _lists[key] = (this.Text(key), numbers);
        }
    }
}
