/*
 * Gives the HUD tests a player on the map and short ways to find, read and press the HUD's nodes.
 * StartOnMap comes first, as the other members need the running game and its managers.
 * OpenEverything can follow, and it fixes the date before it sets the features whose ends are
 * reckoned from the clock. Press and CanReach go through the touch system, so a covered button
 * counts as out of reach.
 */
using Engine.Device;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Tests.GiftOffers;

namespace Game.Tests.Hud;

/// <summary>A player on the map, with short ways to the HUD's objects.</summary>
public abstract class HudGame : HeadlessGame
{
    protected static TamsyHudManager Hud => (TamsyHudManager)HudManager.Instance;

    protected static CloudLoginManager Login => CloudLoginManager.Instance!;

    /// <summary>
    /// The name may be a path such as "SocialBtn/Count". An unknown name is not caught here and
    /// shows up as a null at its first use.
    /// </summary>
    protected static Node Child(string name) => Hud.GetHudTransform(name)!;

    protected static bool Sees(string name) => Child(name).ActiveInTree;

    /// <summary>
    /// A hidden label reads as an empty string, so a test can check text and visibility in one
    /// comparison.
    /// </summary>
    protected static string Says(string name) => Sees(name) ? Child(name).GetBelow<Label>()!.Text : "";

    protected static DateTime In(double hours) => SteadyClock.UtcNow.AddHours(hours);

    protected static void FillPiggy(double hoursLeft)
    {
        PiggyData free = PiggyManager.Instance!.PiggyConfig[PiggyType.Free];
        DB.SetInt("KEY_PIGGY_TYPE", free.id);
        DB.SetInt("KEY_PIGGY_COIN", free.maxCoin);
        // The opening time is reckoned backwards from the wished end. The added 0.9999999 seconds
        // keep a countdown of 47 hours at 47:00:00 for nearly a second instead of dropping at the
        // first tick.
        DB.SetDate("KEY_PIGGY_OPEN_TIME", In(hoursLeft).AddDays(-free.timeLimit).AddTicks(TimeSpan.TicksPerSecond - 1));
        // The manager has to read the values again after they were written past it.
        PiggyManager.Instance.Reload();
    }

    /// <summary>Sets all features to "open".</summary>
    protected static void OpenEverything()
    {
        TestWeek.GoTo(TestWeek.Monday);
        Login.ChangeLoginState(KiiLoginState.LoginSuccess);
        LocalUser.Current.DailyGetRewardDay = 0;
        ChallengeManager.HasOpenChallenge = true;
        FillPiggy(hoursLeft: 47);
        TestOffers.Stand(TestOffers.Paid(hours: 30));
        TestWeek.UseCollection("1 1 129 3 CollectionReward 14 0 icon");
        TestWeek.SetChase(ChasingState.GetBox, start: 33).Day.StartLimitDate.Value = SteadyClock.UtcNow.AddMinutes(90);
        DB.SetDate("Win_Key_Last_Active", GlobalVars.TimeNow.Date);
        WinningStreak.Instance!.Reload();
        OpenHalloween(hours: 84);
        // The boards take up all these changes here, so this stays last.
        Hud.RefreshLeftOrRightMenu();
    }

    /// <summary>Its season has so much left.</summary>
    protected static void OpenHalloween(double hours)
    {
        // The season's length is taken off the wished end: with 84 hours left, it opened its whole
        // length less 84 hours ago.
        DB.SetDate("Key_User_Open_DateHalloween", GlobalVars.TimeNow.AddHours(hours) - FestivalManager.Instance!.halloweenActivity!.Config.season.Length);
        FestivalManager.Instance.Reload();
    }

    protected void StartOnMap(int finished = 35, Language? language = null)
    {
        TestWeek.GoTo(TestWeek.Monday.Date);
        // The save is filled before Start, so that the game finds this progress when it loads. The
        // next stage is available but not finished.
        DB.Open(Folder);
        DB.SetInt("StageAvailableCount", finished + 1);
        DB.SetInt("FinishedStageCount", finished);
        DB.SetInt("StageFTUEFinished", finished + 1);
        Start(language);
        PlayUntil("UILogin");
        Click("UILogin", "PlayBtn");
        PlayUntilQuiet();
    }

    /// <summary>No offer of the day gets in the way.</summary>
    protected void PlayUntilQuiet()
    {
        PlayUntil(() =>
        {
            // This happens at every check, because new offers can come up while the map settles.
            // It also closes a window that the test itself has opened.
            MapPopManager.ClearMapPopWindow();
            Windows.CloseFront();
            return Only<MapController>.Instance is { TakesInput: true } && !CloudLoginManager.IsLoggingIn;
        });
        // One more second lets the last closed window leave.
        Play(1);
    }

    protected bool CanReach(string button) => Scene.Touches.ReachOf(Child(button)).Possible;

    protected void Press(string button)
    {
        Reach reach = Scene.Touches.ReachOf(Child(button));
        // A covered button fails here and the message names what is in its way.
        Assert.True(reach.Possible, reach.Obstacle);
        Finger(InputKind.Press, reach.Point);
        Finger(InputKind.Release, reach.Point);
        Play(0.5);
    }

    protected void PassMinutes(double minutes)
    {
        // Only the calendar moves. Slides and rolls get just the one tick, so a test has to call
        // Play for those.
        GameClock.Current.MoveCalendar(TimeSpan.FromMinutes(minutes));
        Loop.Tick();
    }
}
