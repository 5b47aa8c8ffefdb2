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

    /// <summary>The lesson that has taken this arrival, until it begins.</summary>
    private string? _lesson;

    /// <summary>The player has come back to the map, which owes them a lesson and hasn't been free since.</summary>
    private bool _owesLesson;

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
        _owesLesson = false;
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

    /// <summary>True while the head takes its breath. That lasts until all that the player has got is counted: nobody speaks over it.</summary>
    public bool Update()
    {
        if (_ticksLeft == 0)
        {
            return false;
        }

        if ((_ticksLeft > 1 || !HudManager.Instance.IsCatching) && --_ticksLeft == 0)
        {
            OnMoveHeadRealEnd();
        }

        return true;
    }

    /// <summary>The map is the player's again, unless a walk or a story is still to come.</summary>
    public void Finish()
    {
        _ticksLeft = 0;
        _lesson = null;
        map.HeadMoveFlow = MoveFlow.None;
        Lock(map.bActive && Journey.OwesAShow);
    }

    /// <summary>The player comes back to the stage at which the head stands.</summary>
    public void ComeBack()
    {
        _owesLesson = Journey.Owes(MapNews.Lesson) || Journey.Owes(MapNews.RiddleLesson);
        StartMapFtue();
    }

    public void StartMapFtue()
    {
        if (GlobalVars.UseFTUE)
        {
            FtueManager.Instance.LoadStageFtue(FtueType.Map);
        }

        _startFtue = true;
    }

    /// <summary>A lesson may also fall due later, with the login that it needs. It begins as soon as the map is free and nothing flies.</summary>
    public void PopMapFtue()
    {
        bool isOwed = _owesLesson && CloudLoginManager.IsSettled;
        if (GlobalVars.InMapFTUE || !map.TakesInput || !(isOwed || (_startFtue && FtueManager.Instance.HasFtue())))
        {
            return;
        }

        if (HudManager.Instance.IsCatching)
        {
            // It has the map already, or the player could walk away from it.
            map.HeadMoveFlow = MoveFlow.StartMapFtue;
            _ticksLeft = 1;
            Lock(true);
        }
        else if (isOwed)
        {
            _owesLesson = false;
            ArrivalLessons.GiveOwed();
        }
        else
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

        // A lesson empties the queue. What must not be missed joins it again, and all else afterwards.
        _lesson = ArrivalLessons.Take(stage);
        if (_lesson is not null)
        {
            map.HeadMoveFlow = MoveFlow.StartMapFtue;
            map.MapUI.QueueUnseenNews(map.Rewards.GetValueOrDefault(RewardBoard.LastPaid));
        }

        bool hasPaid = map.MapUI.CheckMapRewardPop(map.Rewards.GetValueOrDefault(stage));
        if (_lesson is not null)
        {
            // Other news can be missed, but this notice is what opens the challenge.
            map.MapUI.CheckChallengeNoticePop();
        }
        else if (map.HeadMoveFlow == MoveFlow.MoveToStage && !_asksForRating && !hasPaid)
        {
            _ = map.MapUI.CheckChallengeNoticePop() || map.MapUI.CheckRiddleStagePop();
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
        (MoveFlow walk, string? lesson) = (map.HeadMoveFlow, _lesson);
        Settle();
        if (lesson is not null)
        {
            ArrivalLessons.Begin(lesson);
        }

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
