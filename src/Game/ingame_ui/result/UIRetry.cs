using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Social;

namespace Game.IngameUi;

/// <summary>The result of a try, and the ways on from it. All is booked before it opens: it only tells.</summary>
public sealed class UIRetry : UIWindow
{
    private ResultBoard Board => field ??= GetChildComponent<ResultBoard>("BackBoard");

    private UIWindow? _popBottom;
    private bool _isTold;
    private bool _bShowReduceHeart;

    /// <summary>What it shows. A new one is told once; whenever the window is uncovered after that, it just stands there.</summary>
    public StageOutcome Outcome
    {
        get;
        set
        {
            field = value;
            _isTold = false;
        }
    } = new(Stage: 1, TGameFailReason.QuitBySelf, Score: 0, Stars: 0);

    /// <summary>Stars or goals are still to come.</summary>
    public bool IsPlaying => Board.IsPlaying;

    /// <summary>The next showing lets the heart break.</summary>
    public void SetShowReduceHeart() => _bShowReduceHeart = true;

    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("RetryBtn", OnRetryClicked);
        AddButtonClick("RetryBtn1", OnRetryClicked);
        AddButtonClick("ActivityQuitBtn", OnRetryClicked);
        AddButtonClick("NextLevelBtn", OnNextLevelClicked);
        AddButtonClick("NextLevelBtnActivity", OnNextLevelClicked);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        ActivieButtons();
        if (_isTold)
        {
            Board.Settle(Outcome);
        }
        else
        {
            Board.Failed.BreaksHeart = _bShowReduceHeart;
            Board.Play(Outcome);
        }

        _isTold = true;
        _bShowReduceHeart = false;
        _popBottom = ResultStrip.For(Outcome);
        _popBottom?.ShowWindow();
    }

    public override void OnHide()
    {
        Board.Stop();
        HudManager.Instance.ShowFakeHeart(false);
        _popBottom?.HideWindow(true);
        UIMask.Lift();
    }

    public override void OnCloseWindow() => ResultExits.Leave(Outcome);

    public void OnRetryClicked() => ResultExits.Retry(Outcome);

    public void OnNextLevelClicked() => ResultExits.Next(Outcome);

    /// <summary>The gift box has given its reward, and the result comes back into sight.</summary>
    public void ShowEffect()
    {
        DoShowWindow();
        Board.Settle(Outcome);
    }

    public void HideEffect() => HideWindowWithoutInvoke();

    public void ActivieButtons() => GetChildComponent<Button>("RetryBtn").Enabled = GetChildComponent<Button>("NextLevelBtn").Enabled = true;

    /// <summary>New scores of friends have come.</summary>
    public void RefreshFriendsRank()
    {
        if (_popBottom is UIRankBottom { Visible: true })
        {
            _popBottom.OnShow();
        }
    }
}
