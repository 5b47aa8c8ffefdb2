using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Modes;

namespace Game.App;

/// <summary>Covers the screen while the game goes from one place to another, or waits for the server.</summary>
public sealed class UILoading : UIWindow
{
    /// <summary>A shorter time-out is none.</summary>
    private const float ShortestTimeOut = 0.1f;

    private const int ChallengeTips = 11;

    /// <summary>The highest stage at which no native advertisement is shown.</summary>
    private const int LastStageWithoutAD = 40;

    private Node LoadingHelp => field ??= GetChild();

    private readonly Queue<Action> _chores = [];
    private double _timeOutTime;
    private Action? _timeOutCallBack;
    private Func<LoadingResult>? _loadingCondition;

    public enum LoadingResult
    {
        Waiting,
        Suc,
        Failed,
    }

    /// <summary>It goes by itself when the answer is there.</summary>
    public static bool WaitsForServer => Instance._loadingCondition is not null;

    private static UILoading Instance => Windows.Get<UILoading>();

    /// <param name="finishEffectFunc">What happens behind it, once it covers everything.</param>
    /// <param name="timeOutTime">Seconds after which it goes by itself, with a message; 0 is never.</param>
    /// <param name="callback">What happens then.</param>
    public static void ShowLoading(Action? finishEffectFunc, float timeOutTime = 0, Action? callback = null)
    {
        UILoading loading = Instance;
        loading.SetTimeOut(timeOutTime, callback);
        loading.ShowWindow(finishEffectFunc);
    }

    /// <summary>Makes things ahead while it closes, one a frame, so that the tick behind it has less to do. Each may be left undone.</summary>
    public static void Meanwhile(params Action[] chores) => Array.ForEach(chores, Instance._chores.Enqueue);

    /// <summary>Stays until the server has answered.</summary>
    /// <param name="condition">Asked each frame.</param>
    /// <param name="loadingFunc">Asks the server, once the screen is covered.</param>
    public static void ShowLoadingWaitServer(Func<LoadingResult> condition, float timeOutTime, Action? loadingFunc, Action? timeOutFunc)
    {
        Instance._loadingCondition = condition;
        ShowLoading(loadingFunc, timeOutTime, timeOutFunc);
    }

    /// <param name="finishEffectFunc">What happens when it has gone.</param>
    public static void HideLoading(Action? finishEffectFunc = null) => Instance.Hide(finishEffectFunc);

    /// <summary>Says something useful about the challenge.</summary>
    public static void RandChallengeTip() =>
        LoadingTips.Write(Instance.GetChildComponentIfExist<Label>("TipText"), ChallengeTips);

    public static void ShowTips() => Instance.LoadingHelp.Active = true;

    public static void HideTips() => Instance.LoadingHelp.Active = false;

    public override void OnScreenChanged()
    {
        BaseApplication app = BaseApplication.BaseSingleton;
        float scale = app.Width > app.Height ? Math.Max(1, app.Width / DesignScreen.DrawnHeight) : app.Height / DesignScreen.DrawnHeight;
        UIObject.Scale = new Vector3(scale, scale, 1);
    }

    /// <summary>The bag doesn't come along to the next place.</summary>
    public override void OnPreShow()
    {
        GlobalVars.IsLoading = true;
        Only<HudManager>.Instance?.Hurry();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_chores.TryDequeue(out Action? chore))
        {
            chore();
        }

        if (uiWindowState == UIWindowStateEnum.Show && _loadingCondition is { } condition)
        {
            Judge(condition());
        }

        if (_timeOutTime > 0 && Timer.GetSysTimeSinceStartUp() > _timeOutTime)
        {
            Windows.CloseFront();
            Hide(null);
            UIMessageBox.Tell("ServerTimeOut");
            GiveUp();
        }
    }

    private void SetTimeOut(float seconds, Action? callback)
    {
        bool known;
        _timeOutCallBack = callback;
        if (seconds > ShortestTimeOut)
        {
            _timeOutTime = Timer.GetSysTimeSinceStartUp() + seconds;
            known = RankManager.Singleton?.IsCachedDataAvailable() == true;
            if (!known)
            {
                RandChallengeTip();
            }
        }
        else
        {
            _timeOutTime = 0;
            known = Only<MapController>.Instance is not null && Only<GameState>.Instance is not null;
        }

        LoadingHelp.Active = !known;
    }

    private void Judge(LoadingResult result)
    {
        if (result == LoadingResult.Waiting)
        {
            return;
        }

        Hide(null);
        if (result == LoadingResult.Failed)
        {
            GiveUp();
        }
    }

    private void GiveUp()
    {
        Action? timeOut = _timeOutCallBack;
        _timeOutCallBack = null;
        Guard.Run("the time-out of the loading screen", timeOut);
    }

    private void Hide(Action? finishEffectFunc)
    {
        _timeOutTime = 0;
        _loadingCondition = null;
        _chores.Clear();
        if (LocalUser.Current.StageAvailableCount > LastStageWithoutAD)
        {
            GlobalVars.Ads?.HideNativeAD();
        }

        if (Visible)
        {
            HideWindow(() => EndLoading(finishEffectFunc));
        }
        else
        {
            EndLoading(finishEffectFunc);
        }
    }

    private static void EndLoading(Action? finishEffectFunc)
    {
        GlobalVars.IsLoading = false;
        Guard.Run("the end of loading", finishEffectFunc);
    }
}
