using Game.App;
using Game.Cloud;
using Game.Map;

namespace Game.Modes;

/// <summary>The riddles are closed: there are none to play yet.</summary>
public sealed class RiddleManager : BaseManager<RiddleManager>
{
    /// <summary>The most riddles that a profile holds.</summary>
    public const int MAX_LEVEL = 30;

    /// <summary>Stages of a riddle.</summary>
    public const int LEVEL_NUM = 3;

    private const int Never = 10000;

    private readonly HashSet<string> _askedHelpFriends = [];

    /// <summary>For each riddle, the finished stages that open it.</summary>
    public List<int> OpenStages { get; } = [];

    /// <summary>Boxes that can be opened or collected.</summary>
    public int WaitingBoxes { get; set; }

    /// <summary>The riddle in play, from 1.</summary>
    public int CurStageNum { get; set; } = 1;

    /// <summary>Which of its stages, from 1.</summary>
    public int CurSubLevel { get; set; } = 1;

    /// <summary>Counts the stages of all riddles, from 1.</summary>
    public int GetCurrentRiddleId() => CurSubLevel + (LEVEL_NUM * (CurStageNum - 1));

    public void PassCurrentSubLevel(int star, int score)
    {
    }

    public int GetRiddleTotoalCount() => OpenStages.Count;

    /// <param name="level">From 1.</param>
    public int GetOpenStage(int level) => level >= 1 && level <= OpenStages.Count ? OpenStages[level - 1] : Never;

    /// <summary>The riddles that have a marker in an area of the map, in the order of their places.</summary>
    public IReadOnlyList<int> RiddlesOfArea(int mapIndex) =>
        [.. Enumerable.Range(1, OpenStages.Count).Where(riddle => MapAreas.IndexOf(GetOpenStage(riddle)) == mapIndex)];

    /// <summary>A marker was tapped.</summary>
    public void OnRiddleStageClick(int riddle)
    {
    }

    public bool HasAvailableBox() => WaitingBoxes > 0;

    /// <summary>Books what lies in the box that can be collected. False when there is none.</summary>
    public bool GetReward() => false;

    /// <summary>Which box of the open riddle is next, from 0.</summary>
    public int GetCurrentRewardProgress() => 0;

    /// <summary>Those who haven't been asked to shorten the wait for that box.</summary>
    public List<CloudFriendData> GetCanHelpFriends() => CloudGameUser.Current.Friends.FindAll(friend => !_askedHelpFriends.Contains(friend.FriendUserId));

    public void AddAskedHelpFriends(string userId) => _askedHelpFriends.Add(userId);

    public void SaveAskedHelpFriendsData()
    {
    }

    public void StatisticsGameBegin()
    {
    }

    public void StatisticsGameCompleted()
    {
    }
}
