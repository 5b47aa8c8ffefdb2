using Game.App;
using Game.Booking;
using Game.Config;
using Game.Events;
using Game.Map;
using Game.Modes;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>Where the three ways out of a result lead: to the same stage, to the next, or away.</summary>
internal static class ResultExits
{
    /// <summary>The beginner's gift box has a reward to hand over, and nothing goes on before that.</summary>
    private static bool IsGiftDue => GiftBox.IsForPlayer && UIGiftGuide.NeedGetReward();

    public static void Retry(StageOutcome outcome)
    {
        if (outcome.Festival is not null)
        {
            Windows.CloseFront();
        }
        else if (!IsGiftDue)
        {
            StageEntry.Offer(outcome.Stage);
        }
    }

    public static void Next(StageOutcome won)
    {
        CollectionManager.Instance?.CheckActive();
        if (won.Festival is not null)
        {
            Windows.CloseFront();
        }
        else if (won.IsLast)
        {
            MapUI.TellOfTheSummit();
        }
        else if (!IsGiftDue)
        {
            GoOn(won);
        }
    }

    /// <summary>The result was closed. One that was only looked at leaves a running stage alone.</summary>
    public static void Leave(StageOutcome outcome)
    {
        if (StageTry.Current is not { End.IsDecided: true })
        {
            return;
        }

        SubscribeManager.Instance?.StageFailNumber = 0;
        GameLogic.Singleton.ClearGame();
        if (outcome.IsRiddle)
        {
            GoToRiddles();
        }
        else if (outcome.Festival is not null)
        {
            FestivalManager.Instance!.ShowFestivalMap();
        }
        else
        {
            GlobalVars.GotoMap();
        }
    }

    /// <summary>To a stage that has just opened, and to a gate, the head walks on the map. A gate that has got its stars is there too. A riddle leads out.</summary>
    private static void GoOn(StageOutcome won)
    {
        bool isDueOnMap = Journey.IsWalkDue || Gate.InTheWay is { IsNews: true };
        if (won.IsOfTheMap && !isDueOnMap && (won.Stage < LocalUser.Current.StageAvailableCount || GlobalVars.DeveloperMode))
        {
            StageEntry.Offer(won.Stage + 1);
            return;
        }

        if (won.IsOfTheMap)
        {
            // The map chooses its guided lesson by the current stage.
            GlobalVars.CurStageNum = Math.Min(won.Stage + 1, LocalUser.Current.StageAvailableCount);
        }

        Windows.CloseFront();
    }

    private static void GoToRiddles()
    {
        GlobalVars.CurAppFlow = TAppFlow.RiddleScreen;
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Login);
        Windows.Get<UIRiddle>().ShowWindow();
    }
}
