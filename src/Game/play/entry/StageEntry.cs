using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.Editor;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Shop;

namespace Game.Play;

/// <summary>The way into a stage: its file is read and a heart is taken, or the player is told why not and pays nothing.</summary>
public static class StageEntry
{
    private const double MusicFade = 1;

    private static FestivalManager? Festival => FestivalManager.Instance is { isFestivalMode: true } festival ? festival : null;

    /// <summary>Whether the stage can be played now. If not, a window over the present one says why.</summary>
    public static bool Admit(int number)
    {
        if (!Choose(StageLoader.LoadStage(number)))
        {
            return false;
        }

        GlobalVars.CurStageNum = number;
        return HasHeart();
    }

    /// <summary>Reads the stage that the player has chosen, or says that it can't be played.</summary>
    public static bool LoadChosen() => Choose(StageLoader.LoadChosen());

    /// <summary>Leads to the window before a stage. Who isn't admitted stays.</summary>
    public static void Offer(int number)
    {
        if (Admit(number))
        {
            Windows.State!.PopUpStageInfo();
        }
    }

    /// <summary>Into the stage that has been read: in place after a result, else behind the loading screen. False for who isn't admitted.</summary>
    public static bool Begin()
    {
        if (!Choose(GlobalVars.CurStageData) || (Festival is null && !HasHeart()))
        {
            return false;
        }

        Festival?.FirstEnterAnalytics();
        Pay();
        if (Windows.State is GameState state)
        {
            state.DropPopUpWindows();
            LeaveOtherScreens();
            GameLogic.Singleton.Init(-1);
            GameLogic.Singleton.PlayStartEffect();
        }
        else
        {
            GlobalVars.Sounds?.StopMusic(MusicFade);
            HudManager.Instance.HideAllItem(false);
            UILoading.ShowLoading(ChangeToStage);
            UILoading.Meanwhile(
                static () => BaseApplication.BaseSingleton.CreateState((int)StateEnum.Game),
                static () => Windows.Get<UIGameHead>(),
                static () => Windows.Get<UIGameBottom>(),
                static () => Windows.Get<UIGameBackground>(),
                static () => GameLogic.Singleton.Rehearse(),
                StageEffects.PreloadCommonest);
            UIStageEditor.MakeAhead();
        }

        return true;
    }

    /// <summary>From outside of a stage, behind the loading screen. Who isn't admitted comes to the map.</summary>
    public static void Enter(int number)
    {
        if (!Admit(number))
        {
            GlobalVars.EnterToMapStep1();
            UILoading.HideLoading();
            return;
        }

        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        GlobalVars.EnterGame();
        Pay();
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Game);
    }

    private static bool Choose(StageData? stage)
    {
        if (stage is null)
        {
            UIMessageBox.Tell("StageNotEntered");
            return false;
        }

        GlobalVars.CurStageData = stage;
        return true;
    }

    private static bool HasHeart()
    {
        if (HeartManager.CanEnterStage())
        {
            return true;
        }

        UINoMoreHearts.PopUp(GlobalVars.CurStageNum);
        return false;
    }

    /// <summary>The flow switches the cameras, so it waits until the loading screen covers them.</summary>
    private static void ChangeToStage()
    {
        GlobalVars.CurAppFlow = GlobalVars.IsInRiddles ? TAppFlow.GameMode_Riddle : TAppFlow.GameMode_Normal;
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Game);
        CameraEffectManager.Singleton.EndBlurRapid();
        GlobalVars.EnterGame();
        LeaveOtherScreens();
    }

    private static void LeaveOtherScreens()
    {
        Windows.Existing<UIRiddle>()?.HideWindow(true);
        Festival?.CloseFestivalMap();
    }

    private static void Pay()
    {
        if (Festival is null)
        {
            HeartManager.EnterStage();
        }

        LocalUser.Current.GameStatistics?.GetStageStatistics().StartPlay();
        GlobalVars.UsingItem = PurchasedItem.None;
        GlobalVars.IsRainbowPromised = BoosterChoice.IsRainbowFree;
    }
}
