using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Play;

/// <summary>The way into a stage: its file is read and a heart is taken, or the player is told why not and pays nothing.</summary>
public static class StageEntry
{
    /// <summary>Whether the stage can be played now. If not, a window over the present one says why.</summary>
    public static bool Admit(int number)
    {
        if (StageLoader.LoadStage(number) is not { } stage)
        {
            UIMessageBox.Show(Localization.Get("StageNotEntered"), issub: true, null, "UIMessageTitle");
            return false;
        }

        (GlobalVars.CurStageNum, GlobalVars.CurStageData) = (number, stage);
        if (!HeartManager.CanUseHeart() && !HeartManager.IsFreeHeart())
        {
            UINoMoreHearts.PopUp(number);
            return false;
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

    /// <summary>From the result of a stage into the same or another, in place. Who isn't admitted stays.</summary>
    public static void Restart(int number)
    {
        if (!Admit(number))
        {
            return;
        }

        GameState.Instance!.DropPopUpWindows();
        Pay();
        GameLogic.Singleton!.Init(-1);
        GameLogic.Singleton.PlayStartEffect();
    }

    private static void Pay()
    {
        HeartManager.EnterStage();
        LocalUser.Current.GameStatistics?.GetStageStatistics().StartPlay();
        GlobalVars.UsingItem = PurchasedItem.None;
    }
}
