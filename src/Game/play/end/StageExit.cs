using Game.App;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Rewards;
using Game.Shop;

namespace Game.Play;

/// <summary>The player wants to leave a stage that still runs. Before the first step that is free; afterwards they are asked.</summary>
internal static class StageExit
{
    public static void Ask(StageTry stage)
    {
        if (stage.Game.IsOver || (GameEnviroment.Instance.OpenAdNetworkCloud && stage.IsStageFinish))
        {
            return;
        }

        bool normal = GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal;
        if (normal && stage.StepsUsed == 0)
        {
            Leave();
        }
        else if (normal && WinningStreak.Instance is { isActive: true, TempLevel: >= 1 })
        {
            Windows.Open("UIWinningBreak");
        }
        else
        {
            Windows.Open<UIQuitGame>();
        }
    }

    private static void Leave()
    {
        GameEnviroment edition = GameEnviroment.Instance;
        GameLogic.Singleton!.PauseGame();
        if (edition.EnableDesignAnalytics && GlobalVars.Ads is { HasBuyRemoveAds: false } ads
            && ads.ShowInsertAD(withInterval: false, edition.OpenAdNetworkCloud ? "backToMap" : ""))
        {
            Analytics.DesignEvent("Ads:Refresh");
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
