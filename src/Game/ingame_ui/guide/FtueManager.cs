using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;

namespace Game.IngameUi;

/// <summary>Knows the guided lessons of the table "Ftue", which of them is due, and hands its steps to <see cref="UIFTUENew"/>.</summary>
public class FtueManager : BaseManager<FtueManager>
{
    internal const string File = "Ftue";

    private readonly ConfigOperator _config = new(File);

    /// <summary>The type that was asked for last, perhaps before the table was there.</summary>
    private FtueType? _asked;

    /// <summary>For a lesson that ends in the newest stage's window.</summary>
    private Action? _openStage;

    public FtueManager() => InitFtue();

    public static FtueManager Instance => Only<FtueManager>.Needed;

    public LoadingProgress loadingProgress { get; private set; }

    public FtueProgress? CurrentFtue { get; private set; }

    /// <summary>By stage and type, such as "12_0".</summary>
    public Dictionary<string, FtueProgress> FtueMap { get; private set; } = [];

    /// <summary>The current lesson, if it is due. It waits while a festival borrows the windows of its stage.</summary>
    internal FtueProgress? Due => HasFtue() && FestivalManager.Instance is not { isFestivalMode: true } ? CurrentFtue : null;

    /// <summary>Another table has been downloaded, perhaps before the first was read.</summary>
    public static void SetNeedReload() => Only<FtueManager>.Instance?.loadingProgress = LoadingProgress.NeedReload;

    public static bool IsNeedReload() => Instance.loadingProgress == LoadingProgress.NeedReload;

    public static bool IsLoadingFinished() => Instance.loadingProgress == LoadingProgress.Finished;

    /// <summary>Reads the table, the first time beside the main thread. False when there is nothing to do.</summary>
    public bool InitFtue()
    {
        switch (loadingProgress)
        {
            case LoadingProgress.Start:
                loadingProgress = LoadingProgress.Loading;
                _config.ReadAsyncAs<Dictionary<string, FtueProgress>>(BaseApplication.BaseSingleton.Workers, TakeFirst);
                return true;
            case LoadingProgress.NeedReload:
                Dictionary<string, FtueProgress>? lessons = null;
                Guard.Run($"reading {File}", () => lessons = _config.ReadAs<Dictionary<string, FtueProgress>>());
                Take(lessons);
                return true;
            default:
                return false;
        }
    }

    public FtueProgress? GetFtueData(int stage, FtueType type) => FtueMap.GetValueOrDefault(KeyOf(stage, type));

    public bool StageHasFtueData(int stage, FtueType type) => GetFtueData(stage, type) is not null;

    /// <summary>Chooses the lesson of the present stage. One of that type that has yet to end stays, unless its stage is passed.</summary>
    public void LoadStageFtue(FtueType type)
    {
        _asked = type;
        UIFTUENew.Running?.Abort();
        if (IsNeedReload())
        {
            InitFtue();
        }

        FinishPassed();
        if (GlobalVars.UseFTUE || CurrentFtue is not { finished: false } || !CurrentIs(type))
        {
            CurrentFtue = GetFtueData(GlobalVars.CurStageNum, type);
        }

        if (!GlobalVars.UseFTUE && GetFtueFinishedStage(type) >= CurrentFtue?.triggerStage)
        {
            ClearFtue();
        }
    }

    public bool CurrentIs(FtueType type) => CurrentFtue?.ftueType == type;

    /// <summary>One is due.</summary>
    public bool HasFtue() => CurrentFtue is { } lesson && (GlobalVars.UseFTUE || (!lesson.finished && (!lesson.checkNet || CloudLoginManager.IsSettled)));

    public void ClearFtue() => CurrentFtue = null;

    /// <summary>Neither the current lesson nor an earlier one of its type comes again, not even after a restart.</summary>
    public void FinishedFtue()
    {
        if (CurrentFtue is { } lesson)
        {
            lesson.finished = true;
            SetFtueFinishedStage(lesson.ftueType, lesson.triggerStage);
        }
    }

    /// <summary>The player has already learnt on another machine what is being taught.</summary>
    public void Skip()
    {
        if (UIFTUENew.Running is { } window)
        {
            CurrentFtue?.finished = true;
            window.Abort();
        }

        ClearFtue();
    }

    public void SetFtueFinishedStage(FtueType type, int stage) => LessonsLearnt.Of(type).Value = stage;

    public int GetFtueFinishedStage(FtueType type) => GlobalVars.UseFTUE ? 0 : LessonsLearnt.Of(type).Value;

    /// <summary>The object that a step points at was clicked.</summary>
    public void OnPress() => UIFTUENew.Running?.OnFtuePress();

    /// <param name="toUIRoot">The lesson lies over the windows rather than over the board.</param>
    public void ChangeUIParent(bool toUIRoot) => UIWindowManager.Singleton.MoveWindowToCamera(
        Windows.Get<UIFTUENew>(), toUIRoot ? UIWindow.WindowCamera.UICamera : UIWindow.WindowCamera.GameCamera);

    /// <summary>Steps are due when the head arrives on the map.</summary>
    public bool HasArrivedFtue() => Due?.GetArrivedFtue().Count > 0;

    /// <summary>Begins those.</summary>
    /// <param name="openStage">For a lesson that ends in the newest stage's window.</param>
    public void ShowArrivedFtue(Action openStage)
    {
        _openStage = openStage;
        if (Due?.GetArrivedFtue() is { Count: > 0 } items)
        {
            Show(items, toUIRoot: true);
            HudManager.Instance.ShowMapItems();
        }
    }

    /// <summary>Whether steps are due when a window opens (0) or closes (1).</summary>
    public virtual bool HasWindowFtue(string windowname, int windowOpt) => Due?.GetWindowFtue(windowname, windowOpt).Count > 0;

    /// <summary>Begins those.</summary>
    /// <param name="toUIRoot">Over the windows rather than over the board.</param>
    public virtual void ShowWindowFtue(string windowname, int windowOpt, bool toUIRoot) => Show(Due?.GetWindowFtue(windowname, windowOpt), toUIRoot);

    /// <summary>Begins the steps that are due in a stage when so many moves are made.</summary>
    public void ShowGameFtue(int step) => Show(CurrentIs(FtueType.Game) ? Due?.GetGameFtue(step) : null, toUIRoot: false);

    internal static string KeyOf(int stage, FtueType type) => $"{stage}_{(int)type}";

    private void Show(List<FtueItem>? items, bool toUIRoot)
    {
        if (items is { Count: > 0 })
        {
            UIFTUENew.Running?.Abort();
            ChangeUIParent(toUIRoot);
            UIFTUENew window = Windows.Get<UIFTUENew>();
            window.LoadFtueData(items);
            window.ShowFTUE(CurrentIs(FtueType.Map) && items[^1].camMoveBackOpenStage ? LeadOn : null);
        }
    }

    /// <summary>
    /// The windows into which the steps have led are left to nobody to close. Without a heart the stage's window stays
    /// shut; the lesson then waits for the next visit, and keeps nothing waiting itself.
    /// </summary>
    private void LeadOn()
    {
        Windows.State?.CloseAllPopUpWindow();
        _openStage?.Invoke();
        if (Due is { } lesson && (Windows.Front is not { } opened || !(lesson.HasPopWindowFtue(opened.prefabName) || lesson.HasCloseWindowFtue(opened.prefabName))))
        {
            ClearFtue();
        }
    }

    private void TakeFirst(Dictionary<string, FtueProgress>? lessons)
    {
        Take(lessons);
        if (_asked is { } type)
        {
            LoadStageFtue(type);
        }
    }

    private void Take(Dictionary<string, FtueProgress>? lessons)
    {
        FtueMap = lessons ?? [];
        if (FtueMap.FirstOrDefault(static entry => entry.Value is not { IsWhole: true }).Key is { } damaged)
        {
            Log.Error("Configuration row", ("file", File), ("row", damaged));
            FtueMap = [];
        }

        FinishPassed();
        loadingProgress = LoadingProgress.Finished;
    }

    private void FinishPassed()
    {
        foreach (FtueProgress lesson in FtueMap.Values)
        {
            lesson.finished |= lesson.triggerStage < LocalUser.Current.StageAvailableCount;
        }
    }
}
