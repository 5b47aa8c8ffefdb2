using Foundation;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Editor;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Play;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>
/// All features in the order in which they are made, each with the step of loading that makes it.
/// Much of what they do at their creation relies on those before them. A quick start leaves out steps 5, 8, 10 and 12.
/// </summary>
public static class Features
{
    /// <summary>For those of which loading makes nothing.</summary>
    private const int NoStep = -1;

    private static readonly (int Step, Feature Feature)[] All =
    [
        (4, new PaymentFeature()),
        (5, new CloudFeature()),
        (5, new Feature<CloudStore>()),
        (5, new Feature<CloudLoginManager>()),
        (5, new Feature<CloudSyncManager>()),
        (5, new CodesFeature()),
        (5, new GiftOffersFeature()),
        (6, new RemindersFeature()),
        (7, new Feature<BuiltInStars>()),
        (7, new SocialFeature()),
        (8, new LoginFeature()),
        (9, new AdsFeature()),
        (10, new RiddleFeature()),
        (10, new ActivityFeature()),
        (10, new Feature<LevelCommentManager>()),
        (10, new ArchivementFeature()),
        (10, new Feature<TreeManager>()),
        (10, new TimeStageFeature()),
        (10, new PiggyFeature()),
        (10, new SubscribeFeature()),
        (10, new FestivalFeature()),
        (10, new CollectionFeature()),
        (10, new ChasingFeature()),
        (10, new StreakFeature()),
        (10, new GuideFeature()),
        (11, new Feature<InGameNoticeManager>()),
        (11, new EffectsFeature()),
        (11, new Feature<FilterWord>()),
        (11, new Feature<ItemTimeLimitManager>()),
        (11, new BelongingsFeature()),
        (11, new ResultFeature()),
        (11, new SignInFeature()),
        (12, new PetsFeature()),
        (12, new WheelFeature()),
        (12, new ChallengeFeature()),
        (13, new MissionFeature()),
        (NoStep, new ScreenFeature()),
        (NoStep, new GiftBoxFeature()),
        (NoStep, new StoreFeature()),
        (NoStep, new HudFeature()),
        (NoStep, new PlayFeature()),
        (NoStep, new BarsFeature()),
        (NoStep, new RunFeature()),
        (NoStep, new OffersFeature()),
        (NoStep, new LessonFeature()),
        (NoStep, new WatchFeature()),
        (NoStep, new EditorFeature()),
        (NoStep, new MapFeature()),
        (NoStep, new FriendsFeature()),
        (NoStep, new PopUpsFeature()),
        (NoStep, new StoryFeature()),
        (NoStep, new DeveloperFeature()),
        (NoStep, new OperatorsFeature()),
        (NoStep, new RanksFeature()),
    ];

    /// <summary>What some of them read beside the main thread is there. One that couldn't be made isn't waited for.</summary>
    public static bool AreReady =>
        FtueManager.Instance?.loadingProgress != LoadingProgress.Loading
        && (Only<FilterWord>.Instance is null || FilterWord.isInitFinished);

    /// <summary>The first thing that any of them still has in motion.</summary>
    public static string? Moving => All.Select(entry => entry.Feature.Moving).FirstOrDefault(moving => moving is not null);

    /// <summary>Makes those of one step. One that fails is missing afterwards, like one that is closed.</summary>
    public static void Create(int step)
    {
        foreach ((int at, Feature feature) in All)
        {
            if (at == step)
            {
                Guard.Run($"creating a feature of step {step}", feature.Create);
            }
        }
    }

    /// <summary>For the build. One whose table can't be read keeps no other from being looked at.</summary>
    public static void Check(ConfigCheck check) => ForEach(feature => Guard.Run($"checking {feature.GetType().Name}", () => feature.Check(check)));

    public static void ForEach(Action<Feature> action)
    {
        foreach ((_, Feature feature) in All)
        {
            action(feature);
        }
    }
}
