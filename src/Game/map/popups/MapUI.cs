using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Game.Map;

/// <summary>What the map puts before the player: the next window of the queue, and the news of an arrival.</summary>
public class MapUI
{
    protected MapUI() => Only<MapUI>.Set(this);

    /// <summary>None before the map is first entered.</summary>
    public static MapUI? Instance => Only<MapUI>.Instance;

    /// <summary>What belongs to a stage's end comes as soon as the map is quiet.</summary>
    public static bool OwesAnEnd => OwesHardStage || OwesSummit;

    private static bool OwesHardStage => Journey.Owes(MapNews.HardStage) && CapsConfig.IsHardStage(LocalUser.Current.FinishedStageCount);

    private static bool OwesSummit => Journey.Owes(MapNews.Summit) && Journey.IsAtItsEnd;

    private static bool IsQuiet =>
        GlobalVars.CurAppFlow == TAppFlow.Map && FestivalManager.Instance is not { isFestivalMode: true } && !FtueManager.Instance.HasFtue()
        && LoginState.Instance.GetPopUpWindow() is null;

    public static MapUI Create() => new TamsyMapUI();

    /// <summary>It stays news until the player has put it away.</summary>
    public static void TellOfTheSummit()
    {
        UIMessageBox.Show(Localization.Get("FinishAllStages"), issub: true, static () => Journey.NoteSeen(MapNews.Summit));
        UIMessageBox.SetPicture("SummitSupper");
        UIMessageBox.Cheer();
    }

    /// <summary>For each idle frame: shows the next window that waits, though not over coins and goods that still fly.</summary>
    public virtual void CheckPopUpWindow(MapController.MoveFlow moveToType)
    {
        if (moveToType == MapController.MoveFlow.None && MapPopManager.HasMapPopWindow() && IsQuiet && !HudManager.Instance.IsCatching)
        {
            LoginState.Instance.PopUpWindow(MapPopManager.GetMapPopWindow());
        }
    }

    /// <summary>Shows what belongs to a stage's end, if the game was left before it came. Only then does the head go on.</summary>
    /// <returns>True if there was something.</returns>
    public bool ShowMissedEnd(MapController.MoveFlow moveToType)
    {
        if (moveToType != MapController.MoveFlow.None || !IsQuiet)
        {
            return false;
        }

        if (OwesHardStage)
        {
            Windows.Open<UIDevilRewards>();
            return true;
        }

        if (OwesSummit)
        {
            TellOfTheSummit();
            return true;
        }

        return false;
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
        MapPopManager.Queue(MapNews.Challenge, Windows.Get<UIChallengeNotice>());
        return true;
    }

    /// <summary>True when the last win has opened a riddle, and its notice was queued.</summary>
    public bool CheckRiddleStagePop()
    {
        if (!GameEnviroment.Instance.EnableRiddleStage || RiddleManager.Instance?.JustArrived is null)
        {
            return false;
        }

        MapPopManager.Queue(MapNews.Riddle, Windows.Get<UIUnlockRiddle>());
        return true;
    }

    /// <summary>True when the five stars were queued.</summary>
    public bool CheckRatePop(int newStageNumber)
    {
        if (!Rating.WantsStars(newStageNumber))
        {
            return false;
        }

        MapPopManager.Queue(MapNews.Rating, Windows.Get<UIComment>());
        return true;
    }

    /// <summary>Queues what the player has yet to see, as far as it doesn't wait already: the game may have been left since it was told.</summary>
    /// <param name="lastBoard">The last one that has paid.</param>
    public void QueueUnseenNews(LevelRewards? lastBoard)
    {
        // Before what leads away from the map, where the next piggy bank fills.
        if (PiggyManager.Instance is { IsClearCountDown: true })
        {
            MapPopManager.Queue<UIPiggyClear>();
        }

        // To a gate that has just been reached the head walks, and opens the window there.
        if (!Journey.IsWalkDue && Gate.InTheWay is { IsNews: true } gate)
        {
            MapPopManager.SetPopWindowInMap(gate.PrepareWindow(), MapPopManager.CommonSlot);
        }

        if (Journey.Owes(MapNews.FullPiggy) && PiggyManager.Instance is { IsPaid: true } piggy && piggy.IsPiggyFull())
        {
            MapPopManager.Queue(MapNews.FullPiggy, Windows.Get<UIPiggyPush>());
        }

        if (Journey.Owes(MapNews.Streak) && WinningStreak.Instance is { IsActive: true, CurrentLevel: > 0 })
        {
            MapPopManager.Queue(MapNews.Streak, Windows.Get<UIWinningStreak>());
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
        MapPopManager.Queue(MapNews.Board, window);
    }
}
