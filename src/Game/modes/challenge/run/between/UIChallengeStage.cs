using Game.App;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Modes;

/// <summary>
/// Stands after each stage of a run, before its road. It asks for the new rank, lets the player go on or leave, and ends the
/// run at midnight. All that it shows was booked by <see cref="ChallengeRun"/>.
/// </summary>
public sealed class UIChallengeStage : UIWindow
{
    private const double RankPatience = 5;

    /// <summary>A stage that was played past midnight is still seen to be paid.</summary>
    private const double Farewell = 4;

    private double _shownSince;
    private double _staysFor;
    private bool _awaitsRank;
    private bool _hasNewRank;

    public StageCard Card { get; private set; } = null!;

    /// <summary>Where no stage has ended, a first one that is lost.</summary>
    public RunResult Result { get; private set; } = new(1, IsWon: false);

    private static UIChallengeMap Map => Windows.Get<UIChallengeMap>();

    private static UIPassOthers? Runners => GameEnviroment.Instance.CurSkin == SkinName.Marbletwist ? Windows.Get<UIPassOthers>() : null;

    private static bool IsLeftToThePlayer => ChallengeRun.IsPlayed && !RunExit.IsLeaving && !ChallengeRun.IsOutOfTime;

    private bool MayLeave => IsLeftToThePlayer && !_awaitsRank;

    private double SecondsShown => Timer.GetSysTimeSinceStartUp() - _shownSince;

    public override void OnCreate()
    {
        Card = UIObject.Get<StageCard>()!;
        Card.MakeRoom(forRunners: Runners is not null);
        GetChildComponent<Countdown>("TimeTxt").Left = static () => ChallengeRun.IsPlayed && ChallengeManager.IsRunDayOver ? TimeSpan.Zero : ChallengeManager.TimeLeftToday;
        AddButtonClick("CancelBtn", OnBack);
        AddButtonClick("ConfirmBtn", OnConfirm);
    }

    /// <summary>Takes over from the stage that has just ended.</summary>
    public void Refresh()
    {
        GameLogic.Singleton.ClearGame();
        Result = ChallengeRun.Result!;
        _shownSince = Timer.GetSysTimeSinceStartUp();
        _staysFor = 0;
        _awaitsRank = false;
        _hasNewRank = false;
        Map.Refresh(Result);
        Runners?.Race.Begin(Result);
        Card.Play(Result, Map.Road);
        if (ChallengeRun.IsOutOfTime)
        {
            _staysFor = Farewell;
            Card.ShowDayOver();
        }
        else if (Result.IsWon)
        {
            _awaitsRank = true;
            Card.ShowLoading(true);
            ChallengeRun.AskForRank(() => _hasNewRank = true);
        }
        else
        {
            Card.ShowEndChallengeRewardInfo(RunOutlook.OfTheRun());
            Card.ShowButton();
            ChallengeRun.AskForRank(ShowLastRank);
        }

        ShowInterstitial();
    }

    public override void OnShow()
    {
        Map.ShowChallengeStage();
        Runners?.ShowWindow();
    }

    public override void OnHide()
    {
        Map.HideWindow(true);
        Runners?.HideWindow(true);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (IsLeftToThePlayer)
        {
            FollowRank();
        }
        else if (ChallengeRun.IsPlayed && IsHeld && SecondsShown >= _staysFor)
        {
            bool isTold = _staysFor > 0;
            RunExit.AtMidnight(submitData: !Result.GoesOn && !isTold, isTold);
        }
    }

    private static void ShowInterstitial()
    {
        if (GlobalVars.Ads is { HasBuyRemoveAds: false } ads && ads.ShowInsertAD(withInterval: false, AdPlacement.Of("tournament")))
        {
            Analytics.SharedEvent("Ads:ShowGameAD in chanllenge");
        }
    }

    private void OnBack()
    {
        if (!ChallengeRun.IsPlayed)
        {
            Close();
        }
        else if (MayLeave && Result.GoesOn)
        {
            GameState.Instance.PopUpQuitGameUI(confirm: true);
        }
        else if (MayLeave)
        {
            RunExit.ToLobby();
        }
    }

    private void OnConfirm()
    {
        if (IsLeftToThePlayer && IsHeld && Result.GoesOn)
        {
            ChallengeRun.Continue();
        }
        else if (IsHeld)
        {
            OnBack();
        }
    }

    /// <summary>Of a lost run. Nobody has to wait for it.</summary>
    private void ShowLastRank()
    {
        Card.ShowRank(ChallengeManager.CurrChallengeRank, gained: 0);
        Card.ShowEndChallengeRewardInfo(RunOutlook.OfTheRun());
    }

    private void FollowRank()
    {
        if (_hasNewRank && !Map.IsPlayRoadAim)
        {
            _hasNewRank = false;
            ShowRank(ChallengeManager.CurrChallengeRank, ChallengeManager.CurrChallengeRankChange);
            EndWait();
        }
        else if (_awaitsRank && SecondsShown > RankPatience)
        {
            if (SubscribeManager.Instance?.SubscribeValidity() == true)
            {
                Card.ShowVipScoreEffect();
            }

            EndWait();
        }
    }

    private void ShowRank(int rank, int gained)
    {
        Card.ShowRank(rank, gained);
        if (!Result.GoesOn)
        {
            Card.ShowEndChallengeRewardInfo(RunOutlook.OfTheRun());
        }

        Runners?.ShowOtherPlayerHeads(rank + gained, rank);
    }

    private void EndWait()
    {
        _awaitsRank = false;
        Card.ShowLoading(false);
        Card.ShowButton();
    }
}
