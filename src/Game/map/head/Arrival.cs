using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Rewards;
using Game.Shop;
using static Game.Map.MapController;

namespace Game.Map;

/// <summary>What happens when a walk ends: all is booked at once, and after a breath one thing is shown.</summary>
internal sealed class Arrival(MapController map)
{
    private const double WaitAtGate = 0.3;
    private const double Wait = 1;
    private const int MilestoneStage = 31;

    private static readonly Dictionary<SkinName, string> MilestoneTokens = new()
    {
        [SkinName.Brambleton] = "r3wd8f",
        [SkinName.Tinselbay] = "h6jn1v",
        [SkinName.Larkspire] = "b8qt3x",
    };

    private int _stage;
    private int _ticksLeft;
    private bool _asksForRating;
    private bool _startFtue;

    /// <summary>The game was left during an arrival's lesson, and the map hasn't been free since.</summary>
    private bool _lessonWasLeft = Journey.Owes(MapNews.Lesson);

    public void OnMoveHeadEnd(int stage)
    {
        MoveFlow walk = map.HeadMoveFlow;
        _stage = stage;
        _ticksLeft = Ticks.FromSeconds(walk == MoveFlow.MoveToBlocker ? WaitAtGate : Wait);
        if (walk == MoveFlow.MoveToPortal)
        {
            // The stage lies beyond, and the head has yet to come there.
            map.Head.Play("Vanish");
            GlobalVars.Sounds?.PlaySound("MapPortal");
            return;
        }

        map.Head.Play("Land", then: "Hover");
        _lessonWasLeft = false;
        Journey.Arrive();
        if (walk == MoveFlow.MoveToBlocker)
        {
            map.Area.Boards.Remove(LevelRewards.GateKey(stage));
        }
        else
        {
            ArriveAtStage(stage);
        }
    }

    /// <summary>True while the head takes its breath.</summary>
    public bool Update()
    {
        if (_ticksLeft == 0)
        {
            return false;
        }

        if (--_ticksLeft == 0)
        {
            OnMoveHeadRealEnd();
        }

        return true;
    }

    /// <summary>The map is the player's again, unless a walk or a story is still to come.</summary>
    public void Finish()
    {
        _ticksLeft = 0;
        map.HeadMoveFlow = MoveFlow.None;
        Lock(map.bActive && Journey.OwesAShow);
    }

    public void StartMapFtue()
    {
        if (GlobalVars.UseFTUE)
        {
            FtueManager.Instance.LoadStageFtue(FtueType.Map);
        }

        _startFtue = true;
    }

    /// <summary>A lesson may also fall due later, with the login that it needs. It begins as soon as the map is free.</summary>
    public void PopMapFtue()
    {
        if (GlobalVars.InMapFTUE || !map.TakesInput)
        {
            return;
        }

        if (_lessonWasLeft && CloudLoginManager.IsSettled)
        {
            _lessonWasLeft = false;
            if (Journey.Owes(MapNews.Lesson))
            {
                ArrivalLessons.ShowAgain(Journey.Newest);
            }
        }
        else if (_startFtue && FtueManager.Instance.HasFtue())
        {
            // A lesson may speak of the pet, so that is met first.
            if (MapPopManager.Take<UIUnlockPet>() is { } newPet)
            {
                Windows.Open(newPet, over: false);
                return;
            }

            _startFtue = false;
            FtueManager.Instance.ShowArrivedFtue(LeadToStage);
        }
    }

    /// <summary>After a lesson that is over, a board's window comes first, and leads to the stage itself.</summary>
    private void LeadToStage()
    {
        if (!UIUnlockItem.IsWaiting || FtueManager.Instance.HasFtue())
        {
            map.ClickStage(Journey.Newest);
        }
    }

    private void ArriveAtStage(int stage)
    {
        if (stage == MilestoneStage && MilestoneTokens.TryGetValue(GameEnviroment.Instance.CurSkin, out string? token))
        {
            Analytics.AttributionEvent(token);
        }

        map.Area.Boards.Remove(stage);
        map.OnHeadMoveToStage();
        _asksForRating = map.MapUI.CheckRatePop(stage);
        TimeStageManager.Instance?.Finished(stage);

        // A payer's event begins on one stage only, so it can't wait for an arrival that nothing takes over.
        TimeStageManager.Instance?.StartTimeStage();

        // A lesson empties the queue, so all else joins it afterwards.
        bool takesOver = ArrivalLessons.Show(stage);
        bool hasPaid = map.MapUI.CheckMapRewardPop(map.Rewards.GetValueOrDefault(stage));
        if (takesOver)
        {
            // Other news can be missed, but this notice is what opens the challenge.
            map.MapUI.CheckChallengeNoticePop();
            Settle();
        }
        else if (map.HeadMoveFlow == MoveFlow.MoveToStage && !_asksForRating && !hasPaid)
        {
            _ = map.MapUI.CheckChallengeNoticePop() || map.MapUI.CheckRiddleStagePop();
        }

        if (map.HeadMoveFlow == MoveFlow.None)
        {
            // The arrival ends early, and the queue would wait for a guided lesson that nothing begins.
            StartMapFtue();
        }
    }

    private void Settle()
    {
        Finish();
        map.SetStageHelp(true);
        HudManager.Instance.RefreshLeftOrRightMenu();
    }

    private void OnMoveHeadRealEnd()
    {
        MoveFlow walk = map.HeadMoveFlow;
        Settle();
        switch (walk)
        {
            case MoveFlow.MoveToStage when !_asksForRating:
                // No lesson was due when the head set out, but one may be after the login.
                _startFtue = true;
                if (!MapPopManager.HasMapPopWindow() && (Rating.IsRewarded || !map.MapUI.PopRate()))
                {
                    map.OnStageClicked(_stage);
                }

                break;
            case MoveFlow.MoveToBlocker:
                map.Area.Gates.OnBlockerClicked();
                break;
            case MoveFlow.MoveToPortal:
                CloudStore.Instance?.SyncFriendsDatas();
                map.Area.Portals.OnPortalToNextArea();
                break;
            case MoveFlow.StartMapFtue or MoveFlow.MoveToStage:
                // The rating waits in the queue, behind a lesson if one is due.
                StartMapFtue();
                break;
        }
    }
}
