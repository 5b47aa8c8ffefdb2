using System.Numerics;
using System.Text;
using BoardBot;
using Engine.Device;
using Engine.Loop;
using Engine.Scenes;
using Engine.Touch;
using Foundation;
using Game.App;
using Game.Board;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Play;

namespace Game.Tests;

/// <summary>The whole game with its real content, but without a window. It is started and left as often as a test likes.</summary>
public abstract class HeadlessGame : TestGame
{
    private BaseAppLauncher? _launcher;
    private string _player = "";

    /// <summary>For the next start. Without a folder it is <see cref="TestGame.CloudFolder"/>.</summary>
    protected CloudOptions CloudOptions { get; set; } = new();

    /// <summary>How far local time is ahead of UTC, from the next start.</summary>
    protected TimeSpan Zone { get; set; }

    /// <summary>Of the player whose turn it is.</summary>
    protected string SaveFolder => Path.Combine(Folder, _player);

    protected IEnumerable<string> Faults => Errors.Where(error => !BuiltContent.Explains(error));

    protected Scene Scene { get; private set; } = null!;

    protected MainLoop Loop { get; private set; } = null!;

    protected InputQueue Hand => (InputQueue)Scene.Services.Input;

    protected static UIWindowManager WindowManager => UIWindowManager.Singleton;

    protected string? PopUp => Windows.Front?.prefabName;

    public override void Dispose()
    {
        Leave();
        base.Dispose();
    }

    /// <summary>Starts the game, each time with the save that the last one left.</summary>
    protected void Start(Language? language = null, SkinName? edition = null)
    {
        Leave();
        Scene = new Scene(BuiltContent.CreateServices(new ScriptedClock(GameClock.Current.Utc, Zone)));
        Loop = new MainLoop(Scene);
        _launcher = CreateLauncher();
        _launcher.Cloud = CloudOptions with { Folder = CloudOptions.Folder ?? CloudFolder };
        _launcher.Start(SaveFolder, edition, language);
        MadeUpSave.Heed();
        if (DB.GetInt("StageAvailableCount") > 1)
        {
            MadeUpSave.KeepInvitationsAway();
        }
    }

    /// <summary>Leaves the game and opens another player's save, with which it starts from now on. All share one backend.</summary>
    /// <param name="player">Any name; the first player's is empty.</param>
    protected void SwitchTo(string player)
    {
        Leave();
        _player = player;
        DB.Open(SaveFolder);
    }

    /// <summary>Plays until the login has ended, well or not, and all that it has sent is answered.</summary>
    protected void PlayUntilLogin() =>
        PlayUntil(() => GlobalVars.InitFinished && CloudLoginManager.Instance?.CurrLoginState != KiiLoginState.Logining && CloudTransport.Instance?.Pending is null or 0);

    /// <summary>Plays until every request to the cloud has ended, also those that follow from them.</summary>
    protected void PlayUntilAnswered() => PlayUntil(() => CloudTransport.Instance is { Pending: 0 });

    protected bool IsQuitting => _launcher is { IsQuitting: true };

    protected virtual BaseAppLauncher CreateLauncher() => new TamsyAppLaucher(Scene, Loop);

    /// <summary>Presses the window's close button.</summary>
    /// <returns>Whether the program ends.</returns>
    protected bool CloseProgram() => !_launcher!.AsksBeforeClosing();

    protected void Leave()
    {
        _launcher?.Quit();
        _launcher = null;
    }

    /// <summary>Ends the game as a kill between two ticks does: what it would save on its way out is lost.</summary>
    protected void Kill()
    {
        DB.Close();
        Leave();
    }

    protected void Play(double seconds)
    {
        for (int left = Ticks.FromSeconds(seconds); left > 0; left--)
        {
            Loop.Tick();
        }
    }

    /// <summary>Into the field that has the keyboard.</summary>
    protected void Type(string text)
    {
        foreach (Rune letter in text.EnumerateRunes())
        {
            Hand.Add(new InputEvent(InputKind.Text) { Text = letter });
        }

        Play(0.04);
    }

    /// <summary>Starts as a player who has won the first stage, and waits for the title.</summary>
    protected void StartAtTitle()
    {
        DB.Open(SaveFolder);
        DB.SetInt("StageAvailableCount", 2);
        Start();
        PlayUntil("UILogin");
        Play(0.2);
    }

    /// <summary>Plays until a window is fully shown.</summary>
    protected void PlayUntil(string window)
    {
        for (int left = Ticks.FromSeconds(30); WindowManager.GetUIWindow(window)?.uiWindowState != UIWindowStateEnum.Show; left--)
        {
            Assert.True(left > 0, $"{window} was never shown. {GlobalVars.CurAppFlow} {BaseApplication.BaseSingleton.CurStateEnum} {string.Join(' ', WindowManager.Windows.Select(shown => $"{shown.prefabName} {shown.uiWindowState}"))}\n{string.Join('\n', Errors)}");
            Loop.Tick();
        }
    }

    protected void PlayUntil(Func<bool> condition)
    {
        for (int left = Ticks.FromSeconds(30); !condition(); left--)
        {
            Assert.True(left > 0, $"It never came to that.\n{string.Join('\n', Errors)}");
            Loop.Tick();
        }
    }

    /// <summary>The next tick hears of it.</summary>
    protected void PressKey(Key key)
    {
        Hand.Add(new InputEvent(InputKind.KeyDown) { Key = key });
        Hand.Add(new InputEvent(InputKind.KeyUp) { Key = key });
    }

    protected void PressEscape()
    {
        PressKey(Key.Escape);
        Play(0.5);
    }

    /// <summary>Presses a button with a finger, as soon as one could.</summary>
    protected void Click(string window, string button)
    {
        Node node = WindowManager.GetUIWindow(window)!.GetChild(button);
        Reach reach = Scene.Touches.ReachOf(node);
        for (int left = Ticks.FromSeconds(5); !reach.Possible; left--)
        {
            Assert.True(left > 0, reach.Obstacle);
            Loop.Tick();
            reach = Scene.Touches.ReachOf(node);
        }

        Press(reach.Point);
    }

    /// <summary>Presses where a button is, again and again, faster than the screen changes under the finger.</summary>
    protected Vector2 PressFast(string window, string button)
    {
        Reach reach = default;
        PlayUntil(() => (reach = Scene.Touches.ReachOf(WindowManager.GetUIWindow(window)!.GetChild(button))).Possible);
        foreach (double pause in (double[])[0.2, 0.3, 0.15, 0.4])
        {
            Press(reach.Point);
            Play(pause);
        }

        return reach.Point;
    }

    protected void Press(Vector2 point)
    {
        Finger(InputKind.Press, point);
        Finger(InputKind.Release, point);
    }

    /// <summary>One tick of the finger, at a point in design units.</summary>
    protected void Finger(InputKind deed, Vector2 point)
    {
        Hand.Add(new InputEvent(deed) { Position = point * Scene.Services.Screen.PixelsPerUnit });
        Loop.Tick();
    }

    /// <summary>Starts as a player who has come to this stage and needs no lesson, and waits until its board can be played.</summary>
    /// <param name="file">Stands for the stage, such as "mechanics/jelly".</param>
    protected StageTry StartInStage(string file, int number = 5, int? steps = null, int seed = 1)
    {
        DB.Open(SaveFolder);
        DB.SetInt("StageAvailableCount", number);
        DB.SetInt("FinishedStageCount", number - 1);
        DB.SetInt("StageFTUEFinished", number);
        DB.SetInt($"FtueType_{(int)FtueType.Map}", number);
        Start();
        ScriptedStages.Replace(number, file, steps);
        ScriptedStages.OrderSeed(seed);
        PlayUntil(number > 1 ? "UILogin" : "UIComic");
        EnterStage();
        return PlayUntilBoard();
    }

    /// <summary>From a stage straight into the same or another, in place. Who isn't admitted stays.</summary>
    protected static void RestartStage(int number)
    {
        if (StageEntry.Admit(number))
        {
            StageEntry.Begin();
        }
    }

    /// <summary>Presses what leads from the title or the map into a stage, until it begins or a window says why not.</summary>
    /// <param name="stage">In view on the map; 0 for the newest.</param>
    protected void EnterStage(int stage = 0) => PlayUntil(() =>
    {
        if (!MapHand.HasEntered && MapHand.NextButton(stage) is { } button && Scene.Touches.ReachOf(button) is { Possible: true } reach)
        {
            Press(reach.Point);
        }

        return MapHand.HasEntered;
    });

    /// <summary>For a test that opens windows of the map over the title: HUD and map are there, though nobody has seen them.</summary>
    protected static void MakeHudAndMap()
    {
        Match3Application.Singleton.EnterLoading();
        Initor.MakeMapAhead();
    }

    /// <summary>Presses the title's Play, and waits until the map is there, whatever lies over it.</summary>
    protected void LeaveTitle()
    {
        Click("UILogin", "PlayBtn");
        PlayUntil(() => Only<MapController>.Instance is { bActive: true } && !GlobalVars.IsLoading);
    }

    /// <summary>Plays until the map takes a finger.</summary>
    protected void PlayUntilMap() => PlayUntil(() => Only<MapController>.Instance is { TakesInput: true });

    /// <summary>Plays until the board waits for a finger.</summary>
    protected StageTry PlayUntilBoard()
    {
        PlayUntil(() => StageHand.IsReady(StageTry.Current));
        return StageTry.Current!;
    }

    protected void Swipe(Position from, Position to)
    {
        Finger(InputKind.Press, StageHand.PointOf(StageTry.Current!, from));
        Finger(InputKind.Move, StageHand.PointOf(StageTry.Current!, to));
        Finger(InputKind.Release, StageHand.PointOf(StageTry.Current!, to));
    }

    protected void Touch(Position cell)
    {
        Finger(InputKind.Press, StageHand.PointOf(StageTry.Current!, cell));
        Finger(InputKind.Release, StageHand.PointOf(StageTry.Current!, cell));
    }

    /// <summary>Swipes what the bot would, and waits until the board takes a finger again or has ended.</summary>
    protected void PlayMove()
    {
        StageTry stage = PlayUntilBoard();
        SwipeLikeTheBot();
        PlayUntil(() => StageHand.IsReady(stage) || stage.Game.IsOver);
    }

    protected void SwipeLikeTheBot()
    {
        (Position from, Position to) = Bot.Suggest(StageTry.Current!.Game)!.Value;
        Swipe(from, to);
    }

    /// <summary>Plays an easy stage up to its result. Its lesson is skipped.</summary>
    protected void WinStage()
    {
        const int MostMoves = 200;
        PlayUntil(() => StageTry.Current!.Start.HasStarted);
        if (StageTry.Current!.Lesson.Holds)
        {
            Click("UIFTUE", "SkipBtn");
            Play(0.3);
        }

        for (int moves = 0; !StageTry.Current.Game.IsOver; moves++)
        {
            Assert.True(moves < MostMoves, "The board takes no swap.");
            PlayMove();
        }

        PlayUntil(() => PopUp == "UIRetry" || Windows.IsVisible<UIDialog>());
        if (Windows.IsVisible<UIDialog>())
        {
            Click("UIDialog", "SkipBtn");
        }

        PlayUntil("UIRetry");
    }
}
