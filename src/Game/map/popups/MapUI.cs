using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Shop;

namespace Game.Map;

/// <summary>What the map puts before the player: the next window of the queue, and the news of an arrival.</summary>
public class MapUI
{
    protected MapUI() => Only<MapUI>.Set(this);

    /// <summary>None before the map is first entered.</summary>
    public static MapUI? Instance => Only<MapUI>.Instance;

    public static MapUI Create() => new TamsyMapUI();

    /// <summary>For each idle frame: shows the next window that waits.</summary>
    public virtual void CheckPopUpWindow(MapController.MoveFlow moveToType)
    {
        if (moveToType == MapController.MoveFlow.None && MapPopManager.HasMapPopWindow() && GlobalVars.CurAppFlow == TAppFlow.Map
            && FestivalManager.Instance is not { isFestivalMode: true } && !FtueManager.Instance.HasFtue()
            && LoginState.Instance.GetPopUpWindow() is null)
        {
            LoginState.Instance.PopUpWindow(MapPopManager.GetMapPopWindow());
        }
    }

    /// <summary>Books a board's reward, unless it has paid before. True while its window waits.</summary>
    public virtual bool CheckMapRewardPop(LevelRewards? rewardData)
    {
        if (rewardData?.rewards is null)
        {
            return false;
        }

        if (RewardBoard.Reach(rewardData))
        {
            ShowGoods(rewardData.rewards);
        }

        return UIUnlockItem.IsWaiting;
    }

    /// <summary>True when the challenge opens with the newest stage, and its notice was queued.</summary>
    public virtual bool CheckChallengeNoticePop()
    {
        if (!ChallengeManager.OpenAtItsStage())
        {
            return false;
        }

        UIChallengeNotice.BackWindow = Windows.Get<UIStageInfo>();
        Queue(MapNews.Challenge, Windows.Get<UIChallengeNotice>());
        return true;
    }

    /// <summary>True when the last win has opened a riddle, and its notice was queued.</summary>
    public bool CheckRiddleStagePop()
    {
        if (!GameEnviroment.Instance.EnableRiddleStage || RiddleManager.Instance?.JustArrived is null)
        {
            return false;
        }

        Queue(MapNews.Riddle, Windows.Get<UIUnlockRiddle>());
        return true;
    }

    /// <summary>True when the five stars were queued.</summary>
    public bool CheckRatePop(int newStageNumber)
    {
        if (!Rating.WantsStars(newStageNumber))
        {
            return false;
        }

        Queue(MapNews.Rating, Windows.Get<UIComment>());
        return true;
    }

    /// <summary>Queues what the player has yet to see: that the gate has its stars, and the news of an arrival at which the game was left.</summary>
    /// <param name="lastBoard">The last one that has paid.</param>
    public void QueueUnseenNews(LevelRewards? lastBoard)
    {
        if (Journey.Owes(MapNews.Gate) && !Journey.IsWalkDue && Gate.InTheWay is { HasItsStars: true } gate)
        {
            MapPopManager.SetPopWindowInMap(gate.Window, MapPopManager.CommonSlot);
        }

        _ = Journey.Owes(MapNews.Rating) && CheckRatePop(Journey.Newest);
        _ = Journey.Owes(MapNews.Challenge) && CheckChallengeNoticePop();
        _ = Journey.Owes(MapNews.Riddle) && CheckRiddleStagePop();
        if (Journey.Owes(MapNews.Board) && lastBoard?.rewards is { } goods)
        {
            ShowGoods(goods);
        }
    }

    /// <inheritdoc cref="RatePrompt.Show"/>
    public bool PopRate() => RatePrompt.Show();

    private static void ShowGoods(GameRewards goods)
    {
        UIUnlockItem window = Windows.Get<UIUnlockItem>();
        window.SetRewards(goods);
        Queue(MapNews.Board, window);
    }

    private static void Queue(MapNews news, UIWindow window)
    {
        Journey.Announce(news);
        window.ShowFinishEffect += () => Journey.NoteSeen(news);
        MapPopManager.SetPopWindowInMap(window, MapPopManager.CommonSlot);
    }
}
