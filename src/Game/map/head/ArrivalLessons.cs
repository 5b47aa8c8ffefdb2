using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Rewards;

namespace Game.Map;

/// <summary>The short lessons that the dog gives on the map, at the stage where something new begins.</summary>
internal static class ArrivalLessons
{
    private const int LastStageWithHelp = 3;

    /// <summary>It only explains the stage's window, which comes all the same.</summary>
    private const string Help = "FTUEClickNext";

    private const string Gift = "FTUEDailyReward";

    /// <summary>Comes with the window of the bank that is to be opened.</summary>
    private const string FullPiggy = "FTUEPiggyFinish";

    /// <summary>Chooses the lesson that takes the place of all that would follow the arrival. It begins when the head has taken its breath.</summary>
    public static string? Take(int stage)
    {
        if (LessonAt(stage) is not { } lesson)
        {
            return null;
        }

        MapPopManager.ClearMapPopWindow();
        bool isThere = Load(lesson);
        if (isThere && lesson == Help)
        {
            Begin(lesson);
        }

        return isThere && lesson != Help ? lesson : null;
    }

    /// <summary>The game was left before the lesson was over. What waits now comes after it, but for the gift to which it leads.</summary>
    public static void GiveOwed()
    {
        string? lesson = LessonAt(Journey.Newest);
        if (lesson is null || !Load(lesson))
        {
            Journey.NoteSeen(MapNews.Lesson);
            return;
        }

        Begin(lesson);
        if (lesson == Gift)
        {
            MapPopManager.Take<UIDailyRewards>();
        }
    }

    public static void Begin(string lesson)
    {
        if (lesson == FullPiggy)
        {
            Windows.Open<UIPiggyBreak>();
        }

        UIFTUE window = Windows.Get<UIFTUE>();
        GlobalVars.InMapFTUE = window.ShowFTUE(0);
        window.HideSkipBtn();
    }

    private static string? LessonAt(int stage)
    {
        CapsConfig config = CapsConfig.Instance;
        return stage == config.OpenMissionStageNum && CloudLoginManager.IsSettled && MissionManager.Instance is not null ? "FTUEMission"
            : PiggyLessonAt(stage) is { } lesson ? lesson
            : stage == config.OpenDailyRewardsStageNum && SignIn.Instance is not null && SignIn.IsDue ? Gift
            : GameEnviroment.Instance.EnableRiddleStage && stage - 1 == RiddleManager.Instance?.GetOpenStage(1) ? "FTUERiddle"
            : stage <= LastStageWithHelp ? Help
            : null;
    }

    private static string? PiggyLessonAt(int stage) => PiggyManager.Instance switch
    {
        { IsPiggyOpen: true } piggy when stage == piggy.PiggyConfig[PiggyType.Free].openLevel => "FTUEPiggyFirst",
        { IsPiggyOpen: true, CurrType: PiggyType.Free } piggy when piggy.IsPiggyFull() => FullPiggy,
        _ => null,
    };

    private static bool Load(string file)
    {
        UIFTUE lesson = Windows.Get<UIFTUE>();
        UIWindowManager.Singleton.MoveWindowToCamera(lesson, UIWindow.WindowCamera.UICamera);
        if (!lesson.LoadFtueDataFile(file))
        {
            return false;
        }

        Journey.Announce(MapNews.Lesson);
        return true;
    }
}
