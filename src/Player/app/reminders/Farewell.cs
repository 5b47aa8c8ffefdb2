using Game.Config;
using Game.Modes;
using Game.Shop;
using static Game.App.NotificationManager;

namespace Game.App;

/// <summary>How a player stands on leaving the game, which decides what they are reminded of.</summary>
public sealed record Farewell
{
    private const int ManyChallengeStages = 10;
    private const int TriesOfTheStuck = 3;
    private const int ManyCoins = 100;

    public int ChallengeStages { get; init; }

    public bool ChallengedToday { get; init; }

    public bool ChallengedBefore { get; init; }

    public int PlayDays { get; init; }

    public int Hearts { get; init; }

    /// <summary>Of the current stage, like the next.</summary>
    public int Quits { get; init; }

    public int Losses { get; init; }

    public int Coins { get; init; }

    public int KindsInBag { get; init; }

    public int Stage { get; init; }

    public int LastStage { get; init; }

    public NotificationType Type => this switch
    {
        _ when ChallengeStages > ManyChallengeStages || PlayDays < ChallengeStages =>
            ChallengedToday ? NotificationType.今天参加过挑战赛 : ChallengedBefore ? NotificationType.以前参加过挑战赛 : NotificationType.None,
        { Hearts: <= 0 } => NotificationType.退出时心耗光,
        { IsStuck: true, Coins: > ManyCoins } => NotificationType.连续失败3次_金币大于100,
        { IsStuck: true, KindsInBag: > 1 } => NotificationType.连续失败3次_道具大于1,
        { IsStuck: true } => NotificationType.连续失败3次_没有金币和道具,
        { Stage: < 4, Quits: > 0 } => NotificationType.前3关中退出,
        { Stage: < 4 } => NotificationType.前3关间退出,
        { Stage: <= 15 } => NotificationType.在3_15关退出,
        { Stage: <= 30 } => NotificationType.在16_30关退出,
        { Stage: <= 60 } => NotificationType.在31_60关退出,
        _ when Stage < LastStage => NotificationType.在61_最后一关退出,
        _ => Stage == LastStage ? NotificationType.通关提醒 : NotificationType.None,
    };

    private bool IsStuck => Quits + Losses >= TriesOfTheStuck;

    public static Farewell Now(StatisticsData statistics) => new()
    {
        ChallengeStages = statistics.ChallengeStageFinished.Sum(),
        ChallengedToday = ChallengeManager.HasChallengeToday,
        ChallengedBefore = ChallengeManager.HasChallengeBeforeNow,
        PlayDays = GlobalVars.PlayDays,
        Hearts = HeartManager.HeartCount,
        Quits = statistics.GetStageStatistics().QuitCount,
        Losses = statistics.GetStageStatistics().GetFailCount(),
        Coins = LocalUser.Current.Coins,
        KindsInBag = GameUserItemManager.Instance.GetBagItems().Count,
        Stage = LocalUser.Current.StageAvailableCount,
        LastStage = CapsConfig.TotalStageCount,
    };
}
