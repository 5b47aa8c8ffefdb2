using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Rewards;

namespace Game.Modes;

/// <summary>The ranking of the player's room in the daily challenge, and the end of a run.</summary>
public sealed class RankManager
{
    /// <summary>Of the room's results.</summary>
    public const int ListedRanks = 20;

    /// <summary>Below the leaders, a player who ranks lower sees the five ahead and the four behind.</summary>
    public const int Leaders = 10, ShownAhead = 5, ShownBehind = 4;

    private const double SecondsCached = 60;
    private const int MostRoomChanges = 3;

    private List<CloudChallenge> _rankList = [];
    private CloudChallenge? _mine;
    private OfflineRanking? _offline;
    private double _lastRequestTime;

    /// <summary>Only the answer to the newest counts.</summary>
    private int _requests;

    /// <exception cref="InvalidDataException">The challenge can't be played with these tables.</exception>
    public RankManager()
    {
        if (ChallengeTables.Faults().FirstOrDefault() is { } fault)
        {
            throw new InvalidDataException(fault);
        }

        Only<RankManager>.Set(this);
    }

    public enum LoadingState
    {
        Idle,
        Loading,
        Succeed,
        Failed,
    }

    /// <summary>None after a quick start, which has no challenge.</summary>
    public static RankManager? Singleton => Only<RankManager>.Instance;

    /// <summary>A result is on its way to the cloud, or the player is being asked whether to send it again.</summary>
    public static bool IsCommitingChallengeResult { get; set; }

    /// <summary>The players in the room; -1 while the list is awaited, like the next.</summary>
    public int CurrChallengeUserCount { get; set; }

    /// <summary>0 without a result in the room.</summary>
    public int MyRank { get; set; }

    public LoadingState CurLoadingState { get; set; }

    /// <summary>The day on which the list was asked for.</summary>
    public DateTime ListDay { get; private set; }

    /// <summary>The best first.</summary>
    public List<CloudChallenge> GetRankList() => _rankList;

    public bool IsLoadingRank() => CurLoadingState == LoadingState.Loading;

    /// <summary>Whether the last list is there and recent enough to be shown.</summary>
    public bool IsCachedDataAvailable() =>
        _lastRequestTime != 0 && CurLoadingState == LoadingState.Succeed && ListDay == GlobalVars.ServerTime.Date
        && Timer.GetSysTimeSinceStartUp() - _lastRequestTime < SecondsCached;

    /// <summary>The next list is fetched anew.</summary>
    public void ClearCache() => _lastRequestTime = 0;

    /// <summary>Fetches the room's list. Who is in a room that isn't open is moved to one that is.</summary>
    /// <param name="callBack">The list has come. A failure shows in <see cref="CurLoadingState"/>.</param>
    public void InitChallengeData(Action? callBack) => Fetch(callBack, MostRoomChanges);

    public void OnError() => CurLoadingState = LoadingState.Failed;

    /// <summary>A new name or head shows in the list at once; no built-in head replaces a photo.</summary>
    public void Update()
    {
        _mine?.ChallengeName = LocalUser.Current.DisplayName;
        if (_mine is not null && !HeadPictures.IsAddress(_mine.HeadUrl))
        {
            _mine.HeadUrl = LocalUser.Current.LocalHead;
        }
    }

    /// <summary>Ends the run. Its result counts for the day on which it began.</summary>
    public void QuitChallenge(bool submitData)
    {
        if (submitData)
        {
            CloudStore.Instance?.UploadChallengeData(ChallengeManager.CurrChallengeScore, ChallengeManager.CurrChallengeProgress, ChallengeManager.RunDay);
        }
        else
        {
            UnsentRun.Mine.Drop();
        }

        ChallengeManager.CurrChallengeScore = ChallengeManager.CurrChallengeProgress = 0;
        PetManager.Instance?.UnLoadPetsForGame();
    }

    /// <summary>Ranks the player among the made-up ones of a table, in the place of a room.</summary>
    public void InitChallengeLocalData(Action? callBack)
    {
        if (!Guard.Run("the offline ranking", () => _offline ??= new OfflineRanking()))
        {
            OnError();
            return;
        }

        (MyRank, _rankList) = _offline!.Rank();
        CurrChallengeUserCount = _offline.Count;
        ListDay = GlobalVars.ServerTime.Date;
        Succeed(callBack);
    }

    public void QuitLocalChallenge()
    {
        OfflineRanking.Store(ChallengeManager.CurrChallengeScore, ChallengeManager.CurrChallengeProgress);
        QuitChallenge(submitData: false);
    }

    private void Fetch(Action? callBack, int changesLeft)
    {
        int request = ++_requests;
        _rankList = [];
        CurrChallengeUserCount = -1;
        MyRank = -1;
        CurLoadingState = LoadingState.Loading;
        ListDay = GlobalVars.ServerTime.Date;
        CloudStore.Instance!.GetChallengeList(
            (players, rank, results, rooms) =>
            {
                if (request == _requests)
                {
                    CurrChallengeUserCount = players;
                    MyRank = rank;
                    _rankList = results;
                    _mine = results.Find(result => result.UserId == CloudGameUser.Current.UserId);
                    Settle(rooms, callBack, changesLeft);
                }
            },
            () =>
            {
                if (request == _requests)
                {
                    OnError();
                }
            });
    }

    private void Settle(List<CloudRoom> rooms, Action? callBack, int changesLeft)
    {
        int mine = CloudGameUser.Current.ChallengeRoomId;
        if (rooms.Find(room => room.RoomId == mine) is { State: 1 })
        {
            Succeed(callBack);
            CloudStore.Instance!.GetChallengeLevelScoreRankList(1, 0, clearlist: true);
            return;
        }

        Log.Info($"Found my room closed room = {mine}");
        if (changesLeft == 0)
        {
            OnError();
            return;
        }

        CloudStore.Instance!.AutoJoinRoom(rooms.FindAll(room => !room.IsActivity), () => Fetch(callBack, changesLeft - 1), OnError);
    }

    private void Succeed(Action? callBack)
    {
        _lastRequestTime = Timer.GetSysTimeSinceStartUp();
        CurLoadingState = LoadingState.Succeed;
        callBack?.Invoke();
    }
}
