using Foundation;
using Game.BoardView;
using Game.Cloud;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>
/// The managers of all features in the order in which they are made, each with the step of loading that
/// makes it. Much of what they do at their creation relies on those before them.
/// </summary>
internal static class FeatureManagers
{
    private static readonly (int Step, Func<object> Create)[] All =
    [
        (5, () => new CloudStore()),
        (5, () => new CloudLoginManager()),
        (5, () => new CloudSyncManager()),
        (5, () => new GiftBagManager()),
        (10, () => new RiddleManager()),
        (10, () => new ActivityManager()),
        (10, () => new LevelCommentManager()),
        (10, () => new ArchivementManager()),
        (10, () => new TreeManager()),
        (10, () => new TimeStageManager()),
        (10, () => new PiggyManager()),
        (10, () => new SubscribeManager()),
        (10, () => new FestivalManager()),
        (10, () => new ItemTimeLimitManager()),
        (10, () => new CollectionManager()),
        (10, () => new ChasingManager()),
        (10, () => new WinningStreak()),
        (10, () => new FtueManager()),
        (11, () => new InGameNoticeManager()),
        (11, () => new CameraEffectManager()),
        (11, () => new FilterWord()),
        (11, () => new GameUserItemManager()),
        (12, () => new PetManager()),
        (12, () => new RankManager()),
        (13, () => new MissionManager()),
    ];

    /// <summary>What some of them read beside the main thread is there. One that couldn't be made isn't waited for.</summary>
    public static bool AreReady =>
        (Only<CloudStore>.Instance is null || CloudStore.isInitFinished)
        && (Only<ArchivementManager>.Instance is null || ArchivementManager.isInitFinished)
        && (Only<FilterWord>.Instance is null || FilterWord.isInitFinished);

    /// <summary>Makes those of one step. One that fails is missing afterwards, like one of a feature that is closed.</summary>
    public static void Create(int step)
    {
        foreach ((int at, Func<object> create) in All)
        {
            if (at == step)
            {
                Guard.Run($"creating a manager of step {step}", () => create());
            }
        }
    }
}
