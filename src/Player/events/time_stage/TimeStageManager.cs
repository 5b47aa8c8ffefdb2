using Foundation;
using Game.App;
using Game.Config;
using Game.Map;
using Game.Shop;

namespace Game.Events;

/// <summary>
/// Two days in which to reach three stages a little ahead, each of which opens a box. An event whose time has run
/// out goes on until the next start, or the next day.
/// </summary>
public sealed class TimeStageManager : FeatureManager<TimeStageManager>
{
    public const int Boxes = 3;
    public const int FirstStage = 30;

    private const string Source = "TimeStage";
    private const int Days = 2;
    private const int FirstHourOfFriday = 15;
    private const int FewestStagesAhead = 11;
    private const int None = -1;

    private static readonly Saved<TimeStageType> SavedType = new("TimeStageType", default);
    private static readonly Saved<long> SavedEnd = new("TimeStageEndTime", 0);
    private static readonly Saved<int> SavedReward = new("TimeStageRewardIndex", None);
    private static readonly Saved<int> SavedFinished = new("TimeStageFinishedIndex", None);
    private static readonly Saved<int> SavedCurrent = new("TimeStageCurrentIndex", None);
    private static readonly SavedNumbers DrawnStages = new("TimeStages", 0);

    /// <summary>The row of the table that a designed event follows.</summary>
    private static readonly Saved<int> Trigger = new("TimeStageTrigger", 0);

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
        Restore();
        if (HasEndedBefore(SteadyClock.Now))
        {
            End();
            StartTimeStage();
        }
    }

    /// <summary>It runs and is offered.</summary>
    public bool Active { get; private set; }

    public TimeStageType StageType => SavedType.Value;

    /// <summary>By the steady clock, as the player's own time; the earliest date without an event.</summary>
    public DateTime EndTime => _table is null ? default : new DateTime(SavedEnd.Value);

    public TimeSpan TimeLeft => SteadyClock.Until(EndTime - (EndTime == default ? default : SteadyClock.Zone));

    /// <summary>Three, or none without an event.</summary>
    public IReadOnlyList<TimeStage> TargetStages { get; private set; } = [];

    /// <summary>The last box that was collected; -1 for none.</summary>
    public int RewardIndex => Math.Clamp(SavedReward.Value, None, TargetStages.Count - 1);

    /// <summary>The last target that was reached; -1 for none.</summary>
    public int FinishedStageIndex => Math.Clamp(SavedFinished.Value, None, TargetStages.Count - 1);

    /// <summary>The next target to reach; -1 without an event.</summary>
    public int CurrentIndex => TargetStages.Count == 0 ? None : FinishedStageIndex + 1;

    public bool StageClear => CurrentIndex == Boxes;

    public bool IsAllCollected => RewardIndex == Boxes - 1;

    /// <summary>It began in this run, and its strip has yet to introduce it.</summary>
    public bool FirstActivite { get; set; }

    private static int Newest => LocalUser.Current.StageAvailableCount;

    private static bool IsPayer => LocalUser.Current.PayScore > CapsConfig.Instance.PayScoresMap[PayScores.NormalScore].val;

    private static bool IsWeekend =>
        GameEnviroment.Instance.TestTimeStage || SteadyClock.Calendar is { DayOfWeek: DayOfWeek.Saturday } or { DayOfWeek: DayOfWeek.Friday, Hour: >= FirstHourOfFriday };

    /// <summary>Begins an event, if one is due. One that has ended before today makes room, but not before the head has come: what was won over midnight still reaches its box.</summary>
    public void StartTimeStage()
    {
        if (EndTime != default && HasEndedBefore(SteadyClock.Today) && !Journey.IsWalkDue)
        {
            End();
        }

        if (_table is null || EndTime != default || Newest < FirstStage)
        {
            return;
        }

        if (IsPayer && _table.ContainsKey(Newest))
        {
            Trigger.Value = Newest;
            Begin(TimeStageType.Design, "TimeStage:PaymentUserStart");
        }
        else if (!IsPayer && IsWeekend && CapsConfig.TotalStageCount - Newest >= FewestStagesAhead)
        {
            DrawnStages.Set(DrawTargets(Newest, new MyRandom(GlobalVars.TimeNow.Millisecond)));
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
            SavedFinished.Value = IndexOf(stage);
            SavedCurrent.Value = CurrentIndex;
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

        SavedReward.Value = RewardIndex + 1;
        GameRewards rewards = TargetStages[RewardIndex].Rewards;
        if (IsAllCollected)
        {
            CloseTimeStage();
        }

        Analytics.DesignEvent($"TimeStage:{(IsPayer ? "PaymentUserReward_" : "FreeUserReward")}{RewardIndex + 1}");
        Ledger.Grant(rewards, Source);
        return rewards;
    }

    /// <summary>It is offered no more in this run.</summary>
    public void CloseTimeStage() => Active = false;

    internal static int[] DrawTargets(int from, MyRandom random) =>
        [.. Strides.Select(stride => from = Math.Min(from + random.Next(stride.Least, stride.Most + 1), CapsConfig.TotalStageCount))];

    /// <summary>One that would last longer than any can is damaged.</summary>
    private static bool HasEndedBefore(DateTime moment) => SavedEnd.Value <= moment.Ticks || SavedEnd.Value > SteadyClock.Now.AddDays(Days + 1).Ticks;

    private void Begin(TimeStageType type, string report)
    {
        FirstActivite = true;
        SavedType.Value = type;
        SavedEnd.Value = SteadyClock.Now.AddDays(Days).Ticks;
        Restore();
        SavedCurrent.Value = CurrentIndex;
        Analytics.DesignEvent(report);
        Analytics.DesignEvent("TimeStage:TotalStart");
        News.Tell(TimeStageNews.Begun);
    }

    /// <summary>Boxes that were reached stay the player's.</summary>
    private void End()
    {
        foreach (TimeStage target in TargetStages.Take(FinishedStageIndex + 1).Skip(RewardIndex + 1))
        {
            LeftOvers.Add(new LeftOver(Source, target.Rewards));
        }

        Active = false;
        News.Tell(TimeStageNews.Over);
        SavedType.Delete();
        SavedEnd.Delete();
        SavedReward.Delete();
        SavedFinished.Delete();
        SavedCurrent.Delete();
        DrawnStages.Delete();
        Restore();
    }

    private void Restore()
    {
        TargetStages = StageType switch
        {
            TimeStageType.Design => _table!.GetValueOrDefault(Trigger.Value, []),
            TimeStageType.Random when DrawnStages is { Length: Boxes } stages =>
                [.. _table![TimeStageTable.RandomRow].Zip(stages, (target, stage) => target with { Stage = stage })],
            _ => [],
        };
        Active = TargetStages.Count > 0 && !IsAllCollected;
    }
}
