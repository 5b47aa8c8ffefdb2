using Foundation;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Shop;

namespace Game.Events;

/// <summary>
/// Two days in which to reach three stages a little ahead, each of which opens a box. An event whose time has run
/// out goes on until the game is next started.
/// </summary>
public sealed class TimeStageManager : BaseManager<TimeStageManager>
{
    public const int Boxes = 3;
    public const int FirstStage = 30;

    private const string TypeKey = "TimeStageType";
    private const string EndKey = "TimeStageEndTime";
    private const string RewardKey = "TimeStageRewardIndex";
    private const string FinishedKey = "TimeStageFinishedIndex";
    private const string CurrentKey = "TimeStageCurrentIndex";
    private const string StagesKey = "TimeStages";
    private const string TriggerKey = "TimeStageTrigger";
    private const int Days = 2;
    private const int FirstHourOfFriday = 15;
    private const int FewestStagesAhead = 11;
    private const int None = -1;

    /// <summary>How far each random target lies beyond the one before.</summary>
    private static readonly (int Least, int Most)[] Strides = [(2, 3), (3, 4), (4, 6)];

    private readonly Dictionary<int, TimeStage[]>? _table;

    public TimeStageManager()
    {
        if (!GameEnviroment.Instance.OpenTimeStage)
        {
            return;
        }

        _table = TimeStageTable.Read();
        long end = DB.GetLong(EndKey);
        if (end > SteadyClock.Now.Ticks && end <= SteadyClock.Now.AddDays(Days + 1).Ticks)
        {
            EndTime = new DateTime(end);
            Restore();
        }
        else
        {
            Array.ForEach([TypeKey, EndKey, RewardKey, FinishedKey, CurrentKey, StagesKey], DB.DeleteKey);
            StartTimeStage();
        }
    }

    /// <summary>It runs and is offered.</summary>
    public bool Active { get; private set; }

    public TimeStageType StageType { get; private set; }

    /// <summary>By the steady clock, as the player's own time; the earliest date without an event.</summary>
    public DateTime EndTime { get; private set; }

    public TimeSpan TimeLeft => SteadyClock.Until(EndTime - (EndTime == default ? default : SteadyClock.Zone));

    /// <summary>Three, or none without an event.</summary>
    public IReadOnlyList<TimeStage> TargetStages { get; private set; } = [];

    /// <summary>The last box that was collected; -1 for none.</summary>
    public int RewardIndex { get; private set; } = None;

    /// <summary>The last target that was reached; -1 for none.</summary>
    public int FinishedStageIndex { get; private set; } = None;

    /// <summary>The next target to reach; -1 without an event.</summary>
    public int CurrentIndex => TargetStages.Count == 0 ? None : FinishedStageIndex + 1;

    public bool StageClear => CurrentIndex == Boxes;

    public bool IsAllCollected => RewardIndex == Boxes - 1;

    /// <summary>It began in this run, and its strip has yet to introduce it.</summary>
    public bool FirstActivite { get; set; }

    private static int Newest => LocalUser.Current.StageAvailableCount;

    private static bool IsPayer => LocalUser.Current.PayScore > CapsConfig.Instance.PayScoresMap[PayScores.NormalScore].val;

    private static bool IsWeekend =>
        GameEnviroment.Instance.TestTimeStage || GlobalVars.TimeNow is { DayOfWeek: DayOfWeek.Saturday } or { DayOfWeek: DayOfWeek.Friday, Hour: >= FirstHourOfFriday };

    /// <summary>Begins an event, if one is due.</summary>
    public void StartTimeStage()
    {
        if (_table is null || EndTime != default || Newest < FirstStage)
        {
            return;
        }

        if (IsPayer && _table.ContainsKey(Newest))
        {
            DB.SetInt(TriggerKey, Newest);
            Begin(TimeStageType.Design, "TimeStage:PaymentUserStart");
        }
        else if (!IsPayer && IsWeekend && CapsConfig.TotalStageCount - Newest >= FewestStagesAhead)
        {
            DB.SetIntArray(StagesKey, DrawTargets(Newest, new MyRandom(GlobalVars.TimeNow.Millisecond)));
            Begin(TimeStageType.Random, "TimeStage:FreeUserStart");
        }
    }

    /// <summary>A target that is still ahead.</summary>
    public bool IsTimeStage(int stageNum) => Active && IndexOf(stageNum) > FinishedStageIndex;

    /// <summary>Which target a stage is; -1 for none.</summary>
    public int IndexOf(int stage) => TargetStages.Select(target => target.Stage).ToList().IndexOf(stage);

    /// <summary>The head has come to this stage.</summary>
    public void Finished(int stage)
    {
        if (IsTimeStage(stage))
        {
            FinishedStageIndex = IndexOf(stage);
            SaveProgress();
        }
    }

    /// <summary>The progress has come from the account, and no head has walked past the targets on its way.</summary>
    public void CatchUp()
    {
        foreach (TimeStage target in TargetStages.Where(target => target.Stage <= Journey.Reached))
        {
            Finished(target.Stage);
        }

        News.Tell(TimeStageNews.CaughtUp);
    }

    public bool CanCollect() => RewardIndex < FinishedStageIndex;

    /// <summary>Books the next box, and says what it held. None when no box waits.</summary>
    public GameRewards? CollectRewards()
    {
        if (!CanCollect())
        {
            return null;
        }

        GameRewards rewards = TargetStages[++RewardIndex].Rewards;
        if (IsAllCollected)
        {
            CloseTimeStage();
        }

        SaveProgress();
        Analytics.DesignEvent($"TimeStage:{(IsPayer ? "PaymentUserReward_" : "FreeUserReward")}{RewardIndex + 1}");
        Ledger.Grant(rewards, "TimeStage");
        return rewards;
    }

    /// <summary>It is offered no more in this run.</summary>
    public void CloseTimeStage() => Active = false;

    internal static int[] DrawTargets(int from, MyRandom random) =>
        [.. Strides.Select(stride => from = Math.Min(from + random.Next(stride.Least, stride.Most + 1), CapsConfig.TotalStageCount))];

    private void Begin(TimeStageType type, string report)
    {
        EndTime = SteadyClock.Now.AddDays(Days);
        FirstActivite = true;
        DB.SetInt(TypeKey, (int)type);
        DB.SetLong(EndKey, EndTime.Ticks);
        Restore();
        SaveProgress();
        Analytics.DesignEvent(report);
        Analytics.DesignEvent("TimeStage:TotalStart");
        News.Tell(TimeStageNews.Begun);
    }

    private void Restore()
    {
        StageType = (TimeStageType)DB.GetInt(TypeKey);
        TargetStages = StageType switch
        {
            TimeStageType.Design => _table!.GetValueOrDefault(DB.GetInt(TriggerKey), []),
            TimeStageType.Random when DB.GetIntArray(StagesKey) is { Length: Boxes } stages =>
                [.. _table![TimeStageTable.RandomRow].Zip(stages, (target, stage) => target with { Stage = stage })],
            _ => [],
        };
        FinishedStageIndex = Math.Clamp(DB.GetInt(FinishedKey, None), None, TargetStages.Count - 1);
        RewardIndex = Math.Clamp(DB.GetInt(RewardKey, None), None, TargetStages.Count - 1);
        Active = TargetStages.Count > 0 && !IsAllCollected;
    }

    private void SaveProgress()
    {
        DB.SetInt(RewardKey, RewardIndex);
        DB.SetInt(FinishedKey, FinishedStageIndex);
        DB.SetInt(CurrentKey, CurrentIndex);
    }
}
