/*
 * Plays whole runs without a screen: starting and loading, restarting, stacked windows and Escape,
 * damaged or unwritable saves, and content that is missing. Start begins a game and Leave ends it,
 * Play and PlayUntil move its loop on, and the save outlasts a restart. Tests that need a special
 * save or content therefore prepare it before the start that reads it. Afterwards they look at the
 * window in front, the save, and the Faults that the game reported.
 */
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Map;

namespace Game.Tests.App;

public sealed class GameRunTests : HeadlessGame
{
    /// <summary>One that is missing does nothing, as if its feature were off, and nobody would notice.</summary>
    [Fact]
    public void AUsualStartLeavesNoManagerOut()
    {
        StartAtTitle();
        // Closes Only<> over each manager type by reflection, so a manager added later is checked
        // without being named here.
        IEnumerable<Type> missing = new[] { typeof(LocalUser).Assembly, typeof(HudManager).Assembly }
            .SelectMany(part => part.GetTypes())
            .Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(BaseManager)))
            .Where(manager => typeof(Only<>).MakeGenericType(manager).GetProperty("Instance")!.GetValue(null) is null);

        Assert.Empty(missing);
    }

    [Fact]
    public void ANewPlayerComesStraightIntoAStageAndIsKnownAfterARestart()
    {
        Start();
        // Nothing is clicked on the way, so title and comic must pass by themselves for a new
        // player.
        PlayUntil("UIGameHead");
        Assert.Equal(TAppFlow.GameMode_Normal, GlobalVars.CurAppFlow);
        WinStage();
        Click("UIRetry", "CloseBtn");
        PlayUntil(() => BaseApplication.BaseSingleton.CurStateEnum == StateEnum.Login);
        // Winning the first stage makes the second available.
        Assert.Equal(2, LocalUser.Current.StageAvailableCount);

        // Starts over on the same save; this time the game waits at the title, because the player
        // is known.
        Start();
        PlayUntil("UILogin");

        Assert.Equal(2, LocalUser.Current.StageAvailableCount);
        Assert.Equal(1, LocalUser.Current.LoginCountToday);
        EnterStage();
        PlayUntil("UIGameHead");
        Assert.Equal(2, GlobalVars.CurStageNum);
        Assert.Empty(Faults);
    }

    [Fact]
    public void TheLoadingBarShowsTheStepsThatAreDone()
    {
        Start();
        var seen = new List<float>();
        // Ticks singly so that no value is missed. The panel is null once loading is over, which
        // ends the loop.
        while (Match3Application.Singleton.LoadingPanel is { } panel)
        {
            seen.Add(panel.Progress);
            Loop.Tick();
        }

        // Distinct drops the repeats of a step that lasts several ticks. A new or differently
        // weighted loading step changes this list.
        Assert.Equal([0, 1, 5, 7, 15, 20, 26, 30, 40, 48, 60, 64, 72, 80, 82, 84, 90, 98, 100], seen.Distinct());
    }

    [Fact]
    public void EscapeClosesWhatIsInFrontAndAtLastAsksWhetherToQuit()
    {
        StartAtTitle();
        State state = LoginState.Instance;
        state.PopUpWindow(Plain("First"));
        state.PopUpSubWindow(Plain("Second"));
        Play(0.5);

        var seen = new List<string?>();
        // Each round notes the front window and then presses Escape: Second, First, none, and the
        // quit question that the third press brought. The fourth press closes that one, so nothing
        // is left.
        for (int i = 0; i < 4; i++)
        {
            seen.Add(PopUp);
            Assert.Equal(PopUp is not null, GlobalVars.IsPopUpOpen);
            PressEscape();
        }

        Assert.Equal(["Second", "First", null, "UIQuitConfirm"], seen);
        Assert.Null(PopUp);
        Assert.True(WindowManager.IsVisible<UILogin>());
    }

    [Fact]
    public void WindowsOfAScreenThatWasLeftDontComeBack()
    {
        StartAtTitle();
        LoginState.Instance.PopUpWindow(Plain("First"));
        LoginState.Instance.PopUpSubWindow(Plain("Second"));
        // Changes the state with both windows still open, so that leaving has to clear them away.
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Game);
        Play(1);
        // Windows that the map wants to show by itself would otherwise make PopUp say something
        // else than null.
        MapPopManager.ClearMapPopWindow();
        GlobalVars.GotoMap();
        Play(2);

        Assert.Null(PopUp);
        Assert.Equal(0, LoginState.Instance.SubWindowCount);
        Assert.False(WindowManager.IsVisible("First") || WindowManager.IsVisible("Second"));
    }

    [Fact]
    public void AWindowReplacesTheOneBeforeOrCoversIt()
    {
        StartAtTitle();
        State state = LoginState.Instance;
        UIWindow first = Plain("First");
        state.PopUpWindow(first);
        state.PopUpWindow(Plain("Second"));
        // Second has replaced First, so closing it must not bring First back.
        state.ClosePopUpWindow(true, true);
        Assert.Null(state.GetPopUpWindow());

        state.PopUpWindow(first);
        state.PopUpSubWindow(Plain("Second"));
        // First is opened again while Second covers it. One close must then leave nothing, so
        // First may not be kept twice.
        state.PopUpWindow(first);
        state.ClosePopUpWindow(true, true);
        Assert.Null(state.GetPopUpWindow());
    }

    [Fact]
    public void LeavingWhileTheGameLoadsLosesNothing()
    {
        // Leaves at twelve moments, from 0 to 0.22 seconds after the start, to hit different steps
        // of loading.
        for (int ticks = 0; ticks < 12; ticks++)
        {
            Start();
            Play(ticks * 0.02);
            Leave();
        }

        Start();
        PlayUntil("UIGameHead");

        // Had an early end saved settings that weren't loaded yet, they would be found switched
        // off here.
        Assert.True(GlobalVars.UseMusic && GlobalVars.UseSFX);
        Assert.True(DB.HasKey("StartDate"));
        Assert.Empty(Faults);
    }

    [Fact]
    public void ThePlayerIsToldOfADamagedSaveOnceAWindowCanShow()
    {
        DB.Open(Folder);
        // The text breaks off after the second key. The combo of 7 before the break must still be
        // read, and the player be told.
        DB.SetString("GameStatistics", "{\"MaxCombo\":7,\"MaxOneStepEatIce\":");
        StartAtTitle();
        Play(1);

        Assert.Equal("UIMessageBox", PopUp);
        Assert.Equal(7, LocalUser.Current.GameStatistics!.MaxCombo);
    }

    [Fact]
    public void StarsBeyondAllCountingDontKeepTheGameFromStarting()
    {
        DB.Open(SaveFolder);
        // The sum of these doesn't fit an int. A total that throws on overflow, as Enumerable.Sum
        // does, would show in Faults.
        DB.SetIntArray("StageStars", [int.MaxValue, 3]);

        StartAtTitle();

        Assert.Empty(Faults);
    }

    /// <summary>Each value alone is tried without a screen.</summary>
    [Theory]
    [InlineData(-5)]
    [InlineData(int.MaxValue)]
    [InlineData("x|y_z,2")]
    public void NoSaveKeepsTheGameFromStarting(object wrong)
    {
        StartAtTitle();
        // Puts a countdown into the save too, so that its text is among those spoiled below.
        CountDownManager.Instance.StartCountDown("Spin", 60, CountDownManager.CountDownType.Local);
        Play(0.1);
        // The save lists its own keys, parted by commas, so new ones are spoiled as well.
        foreach (string key in DB.GetString("_GameKeys").Split(','))
        {
            // The value is stored whatever type the key usually has, so a reader may also meet the
            // wrong type.
            if (wrong is int number)
            {
                DB.SetInt(key, number);
            }
            else
            {
                DB.SetString(key, (string)wrong);
            }
        }

        Leave();
        Start();
        Play(0.6);
        Assert.True(Match3Application.Singleton.LoadingFinished && !Faults.Any(), string.Join('\n', Faults));
    }

    [Fact]
    public void NobodyIsPromisedProgressThatIsntSaved()
    {
        StartAtTitle();
        // With the save closed under the running game, the quit window must choose its other text.
        // The key is compared, so the language doesn't matter.
        DB.Close();
        PressEscape();

        Assert.Equal("QuitUnsaved", WindowManager.GetUIWindow("UIQuitConfirm")!.GetChildComponent<Engine.Ui.Label>("QuitText").Key);
    }

    [Fact]
    public void ANewPlayerWhoseProgressCannotBeSavedIsToldFirst()
    {
        // A file stands where a folder would be needed, so "file/folder" can't be created and
        // nothing can be saved.
        File.WriteAllText(Path.Combine(Folder, "file"), "");
        SwitchTo(Path.Combine("file", "folder"));
        Start();
        PlayUntil("UIMessageBox");
        Assert.Equal(Localization.Get("SaveReadOnly"), Windows.Front!.GetChildComponent<Engine.Ui.Label>("MessageLabel").Text);
        Assert.True(Windows.IsVisible<UILogin>());

        Click("UIMessageBox", "MidBtn");
        Click("UILogin", "PlayBtn");
        Click("UIComic", "BtSkip");
        PlayUntil("UIGameHead");
        // The message comes once; after it the stage is played without a save.
        Assert.Null(Windows.Front);
        Assert.False(Windows.IsVisible<UILogin>());
    }

    [Fact]
    public void AStartWithoutContentSaysSoAndCanBeLeft()
    {
        // The test's own folder holds no content.
        ConfigFiles.ContentFolder = Folder;
        StartInVain();
    }

    /// <summary>It fails in a way that nobody has foreseen, as it does without the library that reads it.</summary>
    [Fact]
    public void AStartThatCannotEvenLookForTheSaveSaysSoAndCanBeLeft()
    {
        // A path can't contain the NUL character. SwitchTo already throws, and the start after it
        // has to cope with the same place.
        Assert.Throws<ArgumentException>(() => SwitchTo("\0"));
        StartInVain();
    }

    [Fact]
    public void ACrashInLoadingThePlayerIsReportedWithItsPlace()
    {
        // Takes the configuration away, so that loading runs into a null on its way.
        typeof(CapsConfig).GetProperty(nameof(CapsConfig.Instance))!.SetValue(null, null);

        // The exception must still reach the caller; the report is made besides, not instead.
        Assert.Throws<NullReferenceException>(LocalData.LoadLocalData);
        Assert.Contains(TakeLog(), entry => $"{entry}".Contains("Init crash at LoadLocalData 2", StringComparison.Ordinal));
    }

    [Fact]
    public void WhatWasPlayedIsSavedWithTheEndOfAStage()
    {
        StartAtTitle();
        EnterStage();
        PlayUntil("UIGameHead");
        // Changed in memory only, so finding 88 in the save shows that the end of the stage wrote
        // it.
        LocalUser.Current.GameStatistics!.MaxCombo = 88;
        WinStage();
        Click("UIRetry", "CloseBtn");
        PlayUntil(() => BaseApplication.BaseSingleton.CurStateEnum == StateEnum.Login);
        Play(0.1);

        Assert.Contains("\"MaxCombo\":88", DB.GetString("GameStatistics"));
    }

    [Fact]
    public void TimeInTheBackgroundIsntPlayed()
    {
        StartAtTitle();
        Play(5);
        float before = BaseApplication.BaseSingleton.GetPlayTime();
        Loop.Paused = true;
        Play(100);
        Loop.Paused = false;
        Play(2);

        // Of the two seconds after the pause, one to two may count; the hundred paused ones would
        // lie far outside.
        Assert.InRange(BaseApplication.BaseSingleton.GetPlayTime(), before + 1, before + 2);
    }

    [Theory]
    [InlineData(true, "shown")]
    [InlineData(false, "")]
    public void AMaskStaysOnlyUntilTheTutorialOfAWindowCanBeSeen(bool works, string expected)
    {
        StartAtTitle();
        // A new FtueManager takes the place of the only one, so the game's own has to go first.
        Only<FtueManager>.Clear();
        var tutorials = new Tutorials { Works = works };
        UIWindow window = Plain("UIMessageBox");
        LoginState.Instance.PopUpWindow(window);
        // Opened twice on purpose: Seen is appended to, so a tutorial shown twice would read
        // "shownshown".
        LoginState.Instance.PopUpWindow(window);
        Assert.True(WindowManager.GetUIWindow("UIFTUEMask")!.Visible);
        // The mask must go in both cases; left up after a broken tutorial, it would still cover
        // the game.
        Play(0.5);

        Assert.Equal(expected, tutorials.Seen);
        Assert.False(WindowManager.GetUIWindow("UIFTUEMask")!.Visible);
        // Second has no tutorial, so no mask may appear even for a moment.
        LoginState.Instance.PopUpWindow(Plain("Second"));
        Assert.False(WindowManager.GetUIWindow("UIFTUEMask")!.Visible);
    }

    [Fact]
    public void TheViewIsBlurredBehindWindowsAndClearsAgain()
    {
        StartAtTitle();
        // A function, so that each check fetches the blur anew and sees its present state.
        var blur = () => GlobalVars.cameraGame!.Get<Engine.Cameras.Effects.Blur>();
        LoginState.Instance.PopUpWindow(Plain("First"));
        Play(1);
        Assert.True(blur()!.Enabled);
        LoginState.Instance.ClosePopUpWindow(true, true);
        Play(1);
        Assert.False(blur()!.Enabled);
        Assert.NotNull(CameraEffectManager.Singleton);
    }

    [Fact]
    public void ATitleThatIsOnlyLookedAtMakesNoGarbage()
    {
        StartAtTitle();
        // Lets work that follows a start run out first; only the five seconds after it are
        // measured.
        Play(12);

        Assert.Equal(0, Garbage.Of(() => Play(5)));
    }

    private static UIWindow Plain(string name) => WindowManager.CreateWindow(name);

    /// <summary>
    /// The common end of starts that fail: the loop must go on, the error screen must show, and
    /// only its Leave button may quit. That screen is found in the scene by path and pressed at its
    /// place.
    /// </summary>
    private void StartInVain()
    {
        Start();
        Play(1);
        Assert.False(IsQuitting);

        Press(Scene.Touches.ReachOf(Scene.Find("ErrorScreen/Leave")!).Point);
        Assert.True(IsQuitting);
    }

    /// <summary>
    /// Knows a single tutorial, for UIMessageBox with option 0, and either notes that it was shown
    /// or throws, as Works says.
    /// </summary>
    private sealed class Tutorials : FtueManager
    {
        public bool Works { get; init; }

        public string Seen { get; private set; } = "";

        public override bool HasWindowFtue(string windowname, int windowOpt) => windowname == "UIMessageBox" && windowOpt == 0;

        public override void ShowWindowFtue(string windowname, int windowOpt, bool toUIRoot)
        {
            if (!Works)
            {
                throw new InvalidOperationException("a broken tutorial");
            }

            Seen += "shown";
        }
    }
}
