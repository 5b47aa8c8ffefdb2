using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Game.Play;

/// <summary>The way out of a stage.</summary>
internal static class StageExit
{
    private static bool IsNormal => GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal;

    /// <summary>Nothing is lost before the first step, unless an item has won the stage.</summary>
    public static bool IsFree(StageTry stage) => IsNormal && stage.IsUntouched;

    /// <summary>The player wants to leave one that still runs, and is asked unless it is free.</summary>
    public static void Ask(StageTry stage)
    {
        if (stage.Game.IsOver || (GameEnviroment.Instance.OpenAdNetworkCloud && stage.IsStageFinish))
        {
            return;
        }

        if (IsFree(stage))
        {
            Leave();
        }
        else if (IsNormal && WinningStreak.Instance is { IsAtStake: true })
        {
            Windows.OpenOver<UIWinningBreak>();
        }
        else
        {
            Windows.OpenOver<UIQuitGame>();
        }
    }

    /// <summary>Asks for what the map may show a player who comes back. Where two would do, chance says which comes first.</summary>
    public static void QueueMapOffers()
    {
        if (FestivalManager.Instance is { isFestivalMode: true })
        {
            return;
        }

        if (GlobalVars.LastFlow == TAppFlow.GameMode_Normal)
        {
            MapPopManager.PopGiftBag(GiftBagManager.PopPos.Login);
            if (PaymentManager.PurchaseCount == 0)
            {
                _ = Toss() ? MapPopManager.PopDailyReward() : MapPopManager.PopLuckyDraw();
            }
        }

        if (GlobalVars.LastFlow == TAppFlow.GameMode_Challenge)
        {
            // Who has just played it needs no invitation to it, though the result may still be on its way.
            MapPopManager.PopActivite();
            return;
        }

        Func<bool> activity = MapPopManager.PopActivite;
        Func<bool> challenge = MapPopManager.PopStartChallengeFromNormalGame;
        (Func<bool> first, Func<bool> second) = !ChallengeManager.HasChallengeToday && Toss() ? (challenge, activity) : (activity, challenge);
        if (!first())
        {
            second();
        }
    }

    private static bool Toss() => GlobalVars.Seed.Next(0, 2) == 1;

    private static void Leave()
    {
        GameEnviroment edition = GameEnviroment.Instance;
        GameLogic.Singleton.PauseGame();
        if (edition.EnableDesignAnalytics && GlobalVars.Ads is { HasBuyRemoveAds: false } ads
            && ads.ShowInsertAD(withInterval: false, AdPlacement.Of("backToMap")))
        {
            Analytics.SharedEvent("Ads:Refresh");
        }

        if (FestivalManager.Instance is { isFestivalMode: true } festival)
        {
            festival.ShowFestivalMap();
        }
        else
        {
            GlobalVars.GotoMap();
            HeartManager.ExitStageRecoverHeart();
        }
    }
}
