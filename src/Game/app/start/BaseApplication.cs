using System.Collections;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.Config;

namespace Game.App;

/// <summary>
/// Drives the game: keeps its two states and changes between them, does the work of each frame and each
/// fixed step in its order, and counts the time that is played.
/// </summary>
public abstract class BaseApplication
{
    private const int None = -1;
    private const int DesignHeight = 960;

    private readonly Dictionary<int, State> _stageMap = [];
    private readonly GuardedWork[] _fixedWork;
    private readonly GuardedWork[] _frameWork;
    private State? _oldGameState;
    private int _changeStateNextFrame = None;
    private double _startAppTime;

    /// <summary>Seconds before <see cref="_startAppTime"/>, as the save has them.</summary>
    private double _playedBefore;

    protected BaseApplication(Scene scene, Routines routines)
    {
        Only<BaseApplication>.Set(this);
        Only<Texts>.Set(scene.Services.Texts);
        Only<Routines>.Set(routines);
        Only<Workers>.Set(GameEnviroment.Instance.EnableAsyncOperation ? scene.Services.Workers : new Workers(inPlace: true));
        Scene = scene;
        _fixedWork =
        [
            new GuardedWork("the state's fixed step", () => CurGameState?.FixedStepUpdate()),
            new GuardedWork("the application's fixed step", DoFixedUpdate),
        ];
        _frameWork =
        [
            new GuardedWork("leaving the old state", ReleaseOldState),
            new GuardedWork("the state", () => CurGameState?.Update()),
            new GuardedWork("the application", DoUpdate),
            new GuardedWork("the windows", UpdateWindows),
            new GuardedWork("the back key", UpdateBackKey),
        ];
    }

    public static BaseApplication BaseSingleton => Only<BaseApplication>.Needed;

    public Scene Scene { get; }

    /// <summary>An edition can do without threads: then each job is done inside its call.</summary>
    public Workers Workers => Only<Workers>.Needed;

    public State? CurGameState { get; private set; }

    public StateEnum CurStateEnum { get; private set; }

    /// <summary>The screen in design units.</summary>
    public int Width => Screen.Width;

    public int Height => Screen.Height;

    public float Factor3D => DesignHeight / (float)Height;

    /// <summary>The screen is wide rather than upright. It can change at any time.</summary>
    public bool IsWideMode => Screen.IsWide;

    /// <summary>The player wants to leave; whoever runs the game then ends it.</summary>
    public bool IsQuitting { get; private set; }

    private DesignScreen Screen => Scene.Services.Screen;

    private double SinceStart => GameClock.Current.TickTime - _startAppTime;

    /// <summary>Changes the state at once. The old one is left at the start of the next frame.</summary>
    public void ChangeState(int changeToState)
    {
        State next = CreateState(changeToState);
        ReleaseOldState();
        _oldGameState = CurGameState;
        if (_oldGameState == next)
        {
            ReleaseOldState();
        }

        CurGameState = next;
        CurStateEnum = (StateEnum)changeToState;
        next.InitState();
    }

    public void ChangeStateNextFrame(int changeToState) => _changeStateNextFrame = changeToState;

    /// <summary>The state of that number, which is made when it is first asked for.</summary>
    public State CreateState(int statEnum)
    {
        if (!_stageMap.TryGetValue(statEnum, out State? state))
        {
            state = DoCreateState(statEnum) ?? throw new ArgumentOutOfRangeException(nameof(statEnum));
            state.OnCreate();
            _stageMap.Add(statEnum, state);
        }

        return state;
    }

    /// <summary>Runs a job beside the main thread, and what follows from it on the main thread.</summary>
    public void RunAsync(Action? threadProc, Action? threadEndCb) => Workers.RunAsync(threadProc, threadEndCb);

    /// <summary>Runs something on the main thread, at the end of the next frame's work.</summary>
    public void RunInMainThread(Action threadEndCb) => Workers.RunInMainThread(threadEndCb);

    public void Quit() => IsQuitting = true;

    public IEnumerator StartCoroutine(IEnumerator routine) => Only<Routines>.Needed.Start(routine);

    public void StopCoroutine(IEnumerator routine) => Only<Routines>.Needed.Stop(routine);

    /// <summary>Whole seconds played since the first start, without those in the background.</summary>
    public float GetPlayTime() => (float)Math.Truncate(_playedBefore + SinceStart);

    /// <summary>The same since this start, or since the last return from the background.</summary>
    public float GetSinglePlayTime() => (float)Math.Truncate(SinceStart);

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        foreach (GuardedWork work in _frameWork)
        {
            work.Run();
        }
    }

    /// <summary>Once a fixed step, before the frame.</summary>
    public void FixedStepUpdate()
    {
        foreach (GuardedWork work in _fixedWork)
        {
            work.Run();
        }
    }

    /// <summary>Shows something, and makes what that needs.</summary>
    public abstract void Init();

    /// <summary>Begins to load everything else. The save is open by now.</summary>
    public abstract void Load();

    public virtual void OnAppQuit()
    {
        SaveRunning();
        Analytics.EndPlay();
    }

    public virtual void OnAppPause(bool bPause)
    {
        Log.Info("App Paused", ("paused", bPause));
        if (bPause)
        {
            SaveRunning();
            Analytics.EndPlay();
        }
        else
        {
            Analytics.StartPlay();
            StartPlayTime();
        }
    }

    /// <summary>From now on time counts as played.</summary>
    protected void StartPlayTime()
    {
        _startAppTime = GameClock.Current.TickTime;
        _playedBefore = LocalData.PlayTime;
    }

    /// <summary>Saves play time and statistics: every few seconds, on leaving, and at the end of each stage.</summary>
    public void SaveRunning() => LocalData.SaveRunning(GetPlayTime());

    protected abstract State? DoCreateState(int statEnum);

    /// <summary>The game's own work in each frame.</summary>
    protected virtual void DoUpdate()
    {
        if (_changeStateNextFrame != None)
        {
            // The request goes first: one that fails isn't made again.
            int next = _changeStateNextFrame;
            _changeStateNextFrame = None;
            TryChangeState(next);
        }

        Timer.Update();
    }

    /// <summary>The game's own work in each fixed step.</summary>
    protected virtual void DoFixedUpdate()
    {
    }

    /// <summary>A state that can't be entered leads back to the one before.</summary>
    protected virtual void TryChangeState(int state) => ChangeState(state);

    private static void UpdateWindows() => Only<UIWindowManager>.Instance?.Update();

    private void ReleaseOldState()
    {
        State? old = _oldGameState;
        _oldGameState = null;
        old?.DeInitState();
    }

    private void UpdateBackKey()
    {
        if (!Scene.Touches.BackKey)
        {
            return;
        }

        if (Only<UIWindowManager>.Instance?.Topmost(static window => window.IsAboveAll) is { } above)
        {
            above.OnBackKey();
        }
        else
        {
            CurGameState?.OnBackKey();
        }
    }
}
