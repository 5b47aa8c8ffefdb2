using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Rewards;

namespace Game.Map;

/// <summary>
/// The short lessons that the dog gives on the map, at the stage where something new begins. An arrival has one at
/// most. That of a full piggy bank may take the riddles' place, which are then explained another time.
/// </summary>
internal static class ArrivalLessons
{
    private const int LastStageWithHelp = 3;

    /// <summary>It only explains the stage's window, which comes all the same.</summary>
    private const string Help = "FTUEClickNext";

    private const string Gift = "FTUEDailyReward";
    private const string Riddles = "FTUERiddle";

    /// <summary>Comes with the window of the bank that is to be opened.</summary>
    private const string FullPiggy = "FTUEPiggyFinish";

    /// <summary>The first riddle has come, and the player has won nothing of it yet.</summary>
    private static bool AreRiddlesNew => GameEnviroment.Instance.EnableRiddleStage && RiddleManager.Instance?.Riddles is [{ Passed: 0 }, ..];

    /// <summary>Chooses the lesson that takes the place of all that would follow the arrival. It begins when the head has taken its breath.</summary>
    public static string? Take(int stage)
    {
        if (LessonAt(stage) is not { } lesson)
        {
            return null;
        }

        if (lesson != Riddles && AreExplainedAt(stage))
        {
            Journey.Announce(MapNews.RiddleLesson);
        }

        MapPopManager.ClearMapPopWindow();
        bool isThere = Load(lesson);
        if (isThere && lesson == Help)
        {
            Begin(lesson);
        }

        return isThere && lesson != Help ? lesson : null;
    }

    /// <summary>Another lesson took the arrival, or the game was left before it was over. What waits now comes after it, but for the gift to which it leads.</summary>
    public static void GiveOwed()
    {
        string? lesson = Journey.Owes(MapNews.RiddleLesson) && AreRiddlesNew ? Riddles
            : Journey.Owes(MapNews.Lesson) ? LessonAt(Journey.Newest)
            : null;
        if (lesson is null || !Load(lesson))
        {
            Journey.NoteSeen(MapNews.Lesson | MapNews.RiddleLesson);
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
            : AreExplainedAt(stage) ? Riddles
            : stage <= LastStageWithHelp ? Help
            : null;
    }

    private static string? PiggyLessonAt(int stage) => PiggyManager.Instance switch
    {
        { IsPiggyOpen: true } piggy when stage == piggy.PiggyConfig[PiggyType.Free].openLevel => "FTUEPiggyFirst",
        { IsPiggyOpen: true, CurrType: PiggyType.Free } piggy when piggy.IsPiggyFull() => FullPiggy,
        _ => null,
    };

    private static bool AreExplainedAt(int stage) =>
        AreRiddlesNew && (stage - 1 == RiddleManager.Instance!.GetOpenStage(1) || Journey.Owes(MapNews.RiddleLesson));

    private static bool Load(string file)
    {
        UIFTUE lesson = Windows.Get<UIFTUE>();
        UIWindowManager.Singleton.MoveWindowToCamera(lesson, UIWindow.WindowCamera.UICamera);
        if (!lesson.LoadFtueDataFile(file))
        {
            return false;
        }

        lesson.Tells = file == Riddles ? MapNews.Lesson | MapNews.RiddleLesson : MapNews.Lesson;
        Journey.Announce(MapNews.Lesson);
        return true;
    }
}
