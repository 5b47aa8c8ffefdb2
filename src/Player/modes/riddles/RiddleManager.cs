using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Shop;

namespace Game.Modes;

/// <summary>
/// The side track of the map: riddles of three stages each, whose boxes want stars and take hours to open.
/// What names no riddle is about the one that is open.
/// </summary>
public sealed class RiddleManager : FeatureManager<RiddleManager>
{
    /// <summary>The most riddles that a profile holds.</summary>
    public const int MAX_LEVEL = LocalUser.Riddles;

    /// <summary>Stages of a riddle.</summary>
    public const int LEVEL_NUM = LocalUser.StagesOfRiddle;

    /// <summary>The most boxes of a riddle.</summary>
    public const int BOX_NUM = 4;

    private const int Never = 10000;

    private readonly Riddle[] _riddles = [.. RiddleData.Load().Select(static data => new Riddle(data))];
    private readonly List<RiddleRuleData> _ruleDatas = RiddleRuleData.Load();
    private readonly HelpSets _askedHelpFriends = new("RiddleAskedHelpFriends");
    private readonly HelpSets _recievedHelpFriends = new("RiddleRecievedHelpFriends");

    /// <summary>A riddle goes through these in their order; each further box begins again at wanting stars.</summary>
    public enum LevelState
    {
        NONE,
        NOT_ARRIVED,

        /// <summary>One of its stages has no star yet.</summary>
        LOCKED,

        /// <summary>The box in play wants more stars.</summary>
        CAN_NOT_OPEN,

        CAN_OPEN,
        OPENING,
        CAN_GET,
        EMPTY,
    }

    public enum RiddleBoxType
    {
        Wood,
        Copper,
        Silver,
        Gold,
    }

    public IReadOnlyList<Riddle> Riddles => _riddles;

    /// <summary>The one that is open.</summary>
    public Riddle Current => this[CurStageNum];

    /// <summary>The riddle that is open, from 1.</summary>
    public int CurStageNum { get; set; } = 1;

    /// <summary>Which of its stages is played, from 1.</summary>
    public int CurSubLevel { get; set; } = 1;

    /// <summary>Is told which stage has been won for the first time.</summary>
    public Action<int>? OnPassCurrentLevel { get; set; }

    /// <summary>The one that the player's last win on the map has brought.</summary>
    public Riddle? JustArrived => Array.Find(_riddles, static riddle => riddle.Data.unlockStage == LocalUser.Current.FinishedStageCount);

    /// <param name="level">From 1.</param>
    public Riddle this[int level] => _riddles[level - 1];

    public int GetRiddleTotoalCount() => _riddles.Length;

    /// <summary>The finished stages with which a riddle arrives.</summary>
    public int GetOpenStage(int level) => Has(level) ? this[level].Data.unlockStage : Never;

    public LevelState GetLevelState(int level) => Has(level) ? this[level].State : LevelState.NOT_ARRIVED;

    /// <summary>Counts the stages of all riddles, from 1.</summary>
    public int GetCurrentRiddleId() => Current.StageId(CurSubLevel);

    /// <summary>Which box is in play, from 0.</summary>
    public int GetCurrentRewardProgress() => Current.BoxStep;

    public int GetCountDownLeftTime() => Current.SecondsLeft;

    public int GetImmediateOpenGold() => OpeningPrice.Of(Current.SecondsLeft);

    public IReadOnlyList<RewardValue> GetNextBoxRewards() => Current.NextRewards?.Items ?? [];

    /// <summary>Those that have a marker in an area of the map, in the order of their places.</summary>
    public IEnumerable<Riddle> RiddlesOfArea(int mapIndex) => _riddles.Where(riddle => riddle.Data.mapIndex == mapIndex);

    /// <summary>A box can be set going or collected.</summary>
    public bool HasAvailableBox()
    {
        foreach (Riddle riddle in _riddles)
        {
            if (riddle.State == LevelState.NOT_ARRIVED || riddle.BoxStep > _ruleDatas.Count)
            {
                break;
            }

            if (riddle.HasBoxWaiting)
            {
                return true;
            }
        }

        return false;
    }

    public void EnterSubLevel(int subLevel) => CurSubLevel = subLevel;

    public void PassCurrentSubLevel(int star, int score)
    {
        if (Current.Passed < CurSubLevel)
        {
            OnPassCurrentLevel?.Invoke(CurSubLevel);
        }

        bool isNewBest = Current.Pass(CurSubLevel, star, score);
        ArchivementManager.Instance?.RefreshArchivement();
        CloudLoginManager.Instance?.UploadUserData();
        if (isNewBest)
        {
            CloudStore.Instance?.UploadLevelData(GetCurrentRiddleId(), score, Current.GetStar(CurSubLevel), "Riddle");
        }
    }

    /// <summary>Sets the box going, or says what is missing.</summary>
    public bool OpenCurrentBox()
    {
        if (Current.State == LevelState.CAN_OPEN)
        {
            Current.StartOpening();
            return true;
        }

        News.Tell(Current.State == LevelState.LOCKED ? RiddleNews.StagesLacking : RiddleNews.StarsLacking);
        return false;
    }

    /// <summary>Ends the wait for coins. False when the player hasn't enough.</summary>
    public bool ImmediateGetReward()
    {
        int price = GetImmediateOpenGold();
        if (price == 0)
        {
            return true;
        }

        if (!Ledger.Spend(RewardValue.Coins(price), Riddle.Reason))
        {
            return false;
        }

        Current.EndWait();
        RiddleReports.OpenedForCoins(Current, price);
        return true;
    }

    public void ReduceTime(int hours) => Current.CutWait(hours);

    /// <summary>Books what lies in the box that can be collected. False when there is none.</summary>
    public bool GetReward()
    {
        if (Current is not { State: LevelState.CAN_GET, NextRewards: { } goods } riddle || !Ledger.Grant(goods, Riddle.Reason))
        {
            return false;
        }

        riddle.GoToNextBox();
        RiddleReports.Collected(goods);
        CloudLoginManager.Instance?.UploadUserData();
        return true;
    }

    /// <summary>Videos count against the limit too, and the count goes on from box to box.</summary>
    public bool CanAskFriendReduceTime(int level) =>
        Has(level) && this[level].Cuts < _ruleDatas.ElementAtOrDefault(this[level].BoxStep)?.helpFriendCount;

    public void FriendReduceTime(int level, string userId)
    {
        if (CanAskFriendReduceTime(level))
        {
            Riddle riddle = this[level];
            riddle.CutWait(_ruleDatas[riddle.BoxStep].reduceTimePerFriend);
            AddRecievedHelpFriends(level, userId);
            SaveRecievedHelpFriendData();
        }
    }

    public IReadOnlyList<string> GetAskedHelpFriends(int level) => _askedHelpFriends.Of(this[level]);

    public IReadOnlyList<string> GetRecievedHelpFriends(int level) => _recievedHelpFriends.Of(this[level]);

    /// <summary>Those who haven't been asked to shorten the wait for the box in play.</summary>
    public List<CloudFriendData> GetCanHelpFriends() =>
        CloudGameUser.Current.Friends.FindAll(friend => !GetAskedHelpFriends(CurStageNum).Contains(friend.FriendUserId));

    public List<CloudFriendData> GetHelpedFriends() =>
        [.. GetRecievedHelpFriends(CurStageNum).SelectMany(id => CloudGameUser.Current.Friends.Where(friend => friend.FriendUserId == id))];

    public void AddAskedHelpFriends(string userId) => _askedHelpFriends.Add(Current, userId);

    public void SaveAskedHelpFriendsData() => _askedHelpFriends.Save();

    public void AddRecievedHelpFriends(int level, string userId) => _recievedHelpFriends.Add(this[level], userId);

    public void SaveRecievedHelpFriendData() => _recievedHelpFriends.Save();

    public void StatisticsGameBegin() => RiddleReports.Begun(Current, CurSubLevel);

    public void StatisticsGameCompleted(bool usedItem, int score) => RiddleReports.Won(Current, CurSubLevel, usedItem, score);

    private bool Has(int level) => level >= 1 && level <= _riddles.Length;
}
