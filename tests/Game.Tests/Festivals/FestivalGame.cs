using System.Numerics;
using Engine.Device;
using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;

namespace Game.Tests.Festivals;

/// <summary>A player at stage 15 with 100 coins, on a day of the tests' choice.</summary>
public abstract class FestivalGame : HeadlessGame
{
    protected const string InHalloween = "2026-10-20";
    protected const string InAdvent = "2026-12-10";

    protected static FestivalManager Manager => FestivalManager.Instance!;

    protected static HalloweenActivity Halloween => Manager.halloweenActivity!;

    protected static ChristmasActivity Christmas => Manager.christmasActivity!;

    protected static int Coins => LocalUser.Current.Coins;

    protected static void Pass(double minutes) => GameClock.Current.MoveCalendar(TimeSpan.FromMinutes(minutes));

    /// <summary>Sets the machine's clock to the beginning of that day.</summary>
    protected static void TurnTo(string day) => GameClock.Current.MoveCalendar(DateOnly.Parse(day).ToDateTime(default) - GameClock.Current.Utc);

    protected void StartOn(string day, params (string Key, int Value)[] saved)
    {
        DB.Open(SaveFolder);
        foreach ((string key, int value) in ((string, int)[])[("StageAvailableCount", 15), ("FinishedStageCount", 14), ("StageFTUEFinished", 15), ("FtueType_1", 15), ("Coins", 100), .. saved])
        {
            DB.SetInt(key, value);
        }

        TurnTo(day);
        Restart();
    }

    /// <summary>The next start, up to the title.</summary>
    protected void Restart()
    {
        Start();
        PlayUntil("UILogin");
    }

    /// <summary>From the title over the level map and its HUD to the festival's.</summary>
    protected FestivalMapWindow EnterFestival()
    {
        PlayUntilLogin();
        MapPopManager.ClearMapPopWindow();
        Click("UILogin", "PlayBtn");
        PlayUntil(() =>
        {
            MapPopManager.ClearMapPopWindow();
            return Only<MapController>.Instance is { TakesInput: true };
        });
        Play(0.6);
        Vector2 board = Scene.Touches.ReachOf(HudManager.Instance.GetHudTransform($"{Manager.CurrentType}Btn")!).Point;
        Finger(InputKind.Press, board);
        Finger(InputKind.Release, board);
        PlayUntil(() => Manager.isFestivalMode && !GlobalVars.IsLoading);
        return (FestivalMapWindow)UIWindowManager.Singleton.CreateWindow($"UI{Manager.CurrentType}Map");
    }

    /// <summary>Waits for the window of a reward and takes it.</summary>
    protected void Claim()
    {
        string window = $"UI{Manager.CurrentType}Reward";
        PlayUntil(window);
        PressEscape();
        PlayUntil(() => !WindowManager.IsVisible(window));
    }
}
