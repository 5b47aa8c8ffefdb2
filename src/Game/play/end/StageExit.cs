using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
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
