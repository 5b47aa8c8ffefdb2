using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.Cloud;

namespace Game.App;

/// <summary>
/// Keeps the player from doing anything until an answer comes, but not for ever. It closes itself and never
/// another window.
/// </summary>
public sealed class UIWait : UIWindow
{
    /// <summary>Seconds after which a player may give up.</summary>
    private const float Patience = 5;

    private Label IntroduceLabel => field ??= GetChildComponent<Label>();
    private Node TimeOut => field ??= GetChild();
    private Node Loading => field ??= GetChild();
    private Button CancelBtn => field ??= GetChildComponent<Button>();

    private Action? _finishFunc;
    private Action<KiiLoginState>? _finishFuncWithParam;
    private Action<RewardState, CloudReward?>? _finishFuncRewardCode;
    private Action? _timeOutFunc;

    /// <summary>0 while nothing is waited for.</summary>
    private double _waitStartTime;
    private float _timeOut;
    private float _cancelTime;

    public override bool IsAboveAll => true;

    /// <summary>There is no giving up before the button for it has come.</summary>
    public override BackKey BackKey => CancelBtn.Node.Active ? BackKey.PopUp : BackKey.Dead;

    /// <summary>Waits over the present pop-up.</summary>
    /// <param name="sec">How long at most.</param>
    /// <param name="textStr">Ready to read.</param>
    public void StartWait(float sec, string textStr, Action? finishCallBack, Action? timeOutCallBack)
    {
        Windows.Open(this, over: true);
        Start(sec, textStr, timeOutCallBack);
        _finishFunc = finishCallBack;
        _cancelTime = Patience;
    }

    /// <summary>Waits beside the pop-ups; there is no giving up before the time is over.</summary>
    public void StartWaitWithoutPop(float sec, string textStr, Action? finishCallBack, Action? timeOutCallBack)
    {
        ShowWindow();
        Start(sec, textStr, timeOutCallBack);
        _finishFunc = finishCallBack;
        _cancelTime = 0;
    }

    /// <summary>Waits for a login.</summary>
    public void StartWaitWithParam(float sec, string textStr, Action<KiiLoginState>? finishCallBack, Action? timeOutCallBack)
    {
        Windows.Open(this, over: true);
        Start(sec, textStr, timeOutCallBack);
        _finishFuncWithParam = finishCallBack;
    }

    /// <summary>Waits beside the pop-ups for what becomes of a code.</summary>
    public void StartWaitRewardCode(float sec, string textStr, Action<RewardState, CloudReward?> finishCallBack, Action? timeOutCallBack)
    {
        StartWaitWithoutPop(sec, textStr, null, timeOutCallBack);
        _finishFuncRewardCode = finishCallBack;
    }

    /// <summary>The answer has come. After the end of the wait it comes too late and changes nothing.</summary>
    public void EndWait()
    {
        if (Visible || IsHeld)
        {
            EndWaitWithoutPop();
        }
    }

    public void EndWait(KiiLoginState state)
    {
        Action<KiiLoginState>? finish = _finishFuncWithParam;
        _finishFuncWithParam = null;
        End(() => finish?.Invoke(state));
    }

    public void EndWait(RewardState state, CloudReward? reward)
    {
        if (_finishFuncRewardCode is { } finish)
        {
            _finishFuncRewardCode = null;
            End(() => finish(state, reward));
        }
    }

    public void EndWaitWithoutPop()
    {
        Action? finish = _finishFunc;
        _finishFunc = null;
        End(finish);
    }

    public void OnCancel() => Close();

    public void SetString(string str) => IntroduceLabel.Text = str;

    /// <summary>Seconds from the start of the wait until the player may give up; 0 is never.</summary>
    public void SetCancelDisplayTime(float second) => _cancelTime = second;

    public override void OnCreate() => CancelBtn.OnClick = OnCancel;

    public override void OnShow() => ShowSigns(givenUp: false);

    public override void OnHide()
    {
        // Under another window it goes on waiting.
        if (!IsHeld)
        {
            _waitStartTime = 0;
            _cancelTime = 0;
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (_waitStartTime == 0)
        {
            return;
        }

        if (UIWindowManager.Singleton.Topmost(static window => window.IsAboveAll) != this)
        {
            // The service asks the player, who may take any time to answer.
            _waitStartTime = Timer.GetSysTimeSinceStartUp();
        }

        double waited = Timer.GetSysTimeSinceStartUp() - _waitStartTime;
        if (_cancelTime > 0 && waited > _cancelTime)
        {
            CancelBtn.Node.Show(true);
        }

        if (waited > _timeOut)
        {
            GiveUp();
        }
    }

    private void Start(float sec, string textStr, Action? timeOutCallBack)
    {
        ShowSigns(givenUp: false);
        IntroduceLabel.Text = textStr;
        _waitStartTime = Timer.GetSysTimeSinceStartUp();
        _timeOut = sec;
        _timeOutFunc = timeOutCallBack;
        ForgetFinish();
    }

    private void ForgetFinish()
    {
        _finishFunc = null;
        _finishFuncWithParam = null;
        _finishFuncRewardCode = null;
    }

    private void End(Action? finish)
    {
        _waitStartTime = 0;
        Guard.Run("the end of a wait", finish);
        if (_waitStartTime == 0)
        {
            // Otherwise that has begun the next wait.
            Close();
        }
    }

    private void GiveUp()
    {
        _waitStartTime = 0;
        ForgetFinish();
        if (IsHeld)
        {
            Close();
        }
        else
        {
            IntroduceLabel.Key = "ServerTimeOut";
            ShowSigns(givenUp: true);
        }

        Action? timeOut = _timeOutFunc;
        _timeOutFunc = null;
        Guard.Run("the time-out of a wait", timeOut);
    }

    private void ShowSigns(bool givenUp)
    {
        CancelBtn.Node.Show(givenUp);
        TimeOut.Active = givenUp;
        Loading.Active = !givenUp;
    }
}
