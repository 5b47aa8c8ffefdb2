using Foundation;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Editor;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.OutOfReach;
using Game.Play;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>
/// All features. Those that make something for the screen of the running game come first, each with its step of loading.
/// </summary>
public static class Features
{
    /// <summary>For those of which loading makes nothing.</summary>
    private const int NoStep = -1;

    private static readonly (int Step, Feature Feature)[] All =
    [
        (5, new CloudFeature()),
        (10, new OutOfReachFeature()),
        (11, new GuideFeature()),
        (11, new Feature<InGameNoticeManager>()),
        (11, new EffectsFeature()),
        (NoStep, new PaymentFeature()),
        (NoStep, new SocialFeature()),
        (NoStep, new AdsFeature()),
        (NoStep, new LoginFeature()),
        (NoStep, new CodesFeature()),
        (NoStep, new GiftOffersFeature()),
        (NoStep, new RemindersFeature()),
        (NoStep, new RiddleFeature()),
        (NoStep, new ActivityFeature()),
        (NoStep, new ArchivementFeature()),
        (NoStep, new TimeStageFeature()),
        (NoStep, new PiggyFeature()),
        (NoStep, new SubscribeFeature()),
        (NoStep, new FestivalFeature()),
        (NoStep, new CollectionFeature()),
        (NoStep, new ChasingFeature()),
        (NoStep, new LeftOverFeature()),
        (NoStep, new StreakFeature()),
        (NoStep, new BelongingsFeature()),
        (NoStep, new ResultFeature()),
        (NoStep, new SignInFeature()),
        (NoStep, new PetsFeature()),
        (NoStep, new WheelFeature()),
        (NoStep, new ChallengeFeature()),
        (NoStep, new MissionFeature()),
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
        Only<FtueManager>.Instance?.loadingProgress != LoadingProgress.Loading
        && (Only<FilterWord>.Instance is null || FilterWord.isInitFinished);

    /// <summary>The first thing that any of them still has in motion.</summary>
    public static string? Moving => All.Select(entry => entry.Feature.Moving).FirstOrDefault(moving => moving is not null);

    /// <summary>Makes all of one step. One that fails is missing afterwards, like one that is closed.</summary>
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
