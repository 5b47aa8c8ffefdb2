using Foundation;
using Game.Booking;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Modes;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>
/// The managers of all that a player has, in the order in which they are made, each with the step of loading that makes it.
/// Much of what they do at their creation relies on those before them. <see cref="PlayerLoading"/> says which a quick start leaves out.
/// </summary>
public static class PlayerManagers
{
    private static readonly (int Step, Action Create)[] All =
    [
        (5, BaseManager.Create<CloudStore>),
        (5, BaseManager.Create<CloudLoginManager>),
        (5, BaseManager.Create<CloudSyncManager>),
        (5, CodeClaims.SettleAtLogin),
        (5, BaseManager.Create<GiftBagManager>),
        (6, TamsyNotification.Begin),
        (7, BaseManager.Create<BuiltInStars>),
        (7, BaseManager.Create<SocialLoginManager>),
        (8, PlayerDay.Begin),
        (10, BaseManager.Create<RiddleManager>),
        (10, BaseManager.Create<ActivityManager>),
        (10, BaseManager.Create<ArchivementManager>),
        (10, BaseManager.Create<TimeStageManager>),
        (10, BaseManager.Create<PiggyManager>),
        (10, BaseManager.Create<SubscribeManager>),
        (10, BaseManager.Create<FestivalManager>),
        (10, BaseManager.Create<CollectionManager>),
        (10, BaseManager.Create<ChasingManager>),
        (10, BaseManager.Create<WinningStreak>),
        (11, BaseManager.Create<FilterWord>),
        (11, BaseManager.Create<ItemTimeLimitManager>),
        (11, BaseManager.Create<GameUserItemManager>),
        (11, EntryFee.ReturnTicket),
        (11, BaseManager.Create<ResultInterstitial>),
        (11, BaseManager.Create<SignIn>),
        (12, BaseManager.Create<PetManager>),

        // The last run may have been killed in a spin.
        (12, static () => LuckyWheel.Take()),
        (12, BaseManager.Create<RankManager>),
        (13, BaseManager.Create<MissionManager>),
        (14, static () => NotificationManager.Singleton?.RemoveAllLocalNotifications()),
    ];

    /// <summary>Makes those of one step. One that fails is missing afterwards, like one that is closed.</summary>
    public static void Create(int step)
    {
        foreach ((int at, Action create) in All)
        {
            if (at == step)
            {
                Guard.Run($"creating a manager of step {step}", create);
            }
        }
    }

    /// <summary>The game has ended, and the next player finds nothing of this one.</summary>
    public static void Forget()
    {
        CloudTransport.Instance?.Dispose();
        HeartManager.Forget();
        ChallengeManager.Forget();
        ChallengeRun.Forget();
        RankManager.IsCommitingChallengeResult = false;
        GDPRManager.Forget();
        Only.ClearAll();
        BaseManager.Forget();
        StringHelper.Forget();
        Timer.Reset();
        GlobalVars.Forget();
        CloudConfig.Forget();
        LocalUser.Reset();
    }
}
