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

    /// <summary>True if a lesson takes the place of all that would follow the arrival.</summary>
    public static bool Show(int stage)
    {
        CapsConfig config = CapsConfig.Instance;
        if ((stage == config.OpenMissionStageNum && CloudLoginManager.IsSettled && MissionManager.Instance is not null && Try("FTUEMission"))
            || TryPiggy(stage)
            || (stage == config.OpenDailyRewardsStageNum && SignIn.Instance is not null && SignIn.IsDue && Try("FTUEDailyReward"))
            || (GameEnviroment.Instance.EnableRiddleStage && stage - 1 == RiddleManager.Instance?.GetOpenStage(1) && Try("FTUERiddle")))
        {
            return true;
        }

        _ = stage <= LastStageWithHelp && Try("FTUEClickNext");
        return false;
    }

    private static bool TryPiggy(int stage) => PiggyManager.Instance switch
    {
        { IsPiggyOpen: true } piggy when stage == piggy.PiggyConfig[PiggyType.Free].openLevel => Try("FTUEPiggyFirst"),
        { IsPiggyOpen: true, CurrType: PiggyType.Free } piggy when piggy.IsPiggyFull() => Try("FTUEPiggyFinish", window: nameof(UIPiggyBreak)),
        _ => false,
    };

    /// <param name="window">Opens with it.</param>
    private static bool Try(string file, string? window = null)
    {
        MapPopManager.ClearMapPopWindow();
        UIFTUE lesson = Windows.Get<UIFTUE>();
        UIWindowManager.Singleton.MoveWindowToCamera(lesson, UIWindow.WindowCamera.UICamera);
        if (!lesson.LoadFtueDataFile(file))
        {
            return false;
        }

        if (window is not null)
        {
            Windows.Open(window);
        }

        GlobalVars.InMapFTUE = lesson.ShowFTUE(0);
        lesson.HideSkipBtn();
        return true;
    }
}
