using System.Numerics;
using Game.Config;
using Game.Map;

namespace Game.App;

/// <summary>The title, with the way into the game.</summary>
public sealed class UILogin : UIWindow
{
    private const float DrawnHeight = 1136;

    /// <summary>Seconds for which the loading screen still covers the map.</summary>
    private const double MapSettles = 0.4;

    /// <summary>Takes a new player into the first stage and all others to the map.</summary>
    /// <param name="onEnter">What happens to the title, behind the loading screen.</param>
    public static void EnterGame(Action? onEnter)
    {
        if (LocalUser.Current.StageAvailableCount == 1)
        {
            GlobalVars.InvokeStarterStep(StarterStep.ClickPlayBtn);
            UILoading.ShowLoading(UIComic.EnterGame);
            return;
        }

        UILoading.ShowLoading(() =>
        {
            Match3Application.Singleton.EnterLoading();
            GlobalVars.CurAppFlow = TAppFlow.Map;
            Initor.CheckMapInit();
            GlobalVars.EnterToMapStep1();
            onEnter?.Invoke();
            Timer.AddDelayFunc(MapSettles, () => UILoading.HideLoading());
        });
    }

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override void OnCreate()
    {
        AddButtonClick("PlayBtn", OnPlayBtnClick);
        AddButtonClick("SettingBtn", static () => LoginState.Instance.PopUpWindow(UIWindowManager.Singleton.CreateWindow("UISetting")));
    }

    public override void OnScreenChanged()
    {
        float scale = BaseApplication.BaseSingleton.Height / DrawnHeight;
        UIObject.Scale = new Vector3(scale, scale, 1);
    }

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        GlobalVars.InitFinished = true;
    }

    private void OnPlayBtnClick()
    {
        if (!GlobalVars.IsLoading)
        {
            EnterGame(() =>
            {
                HideWindow(true);
                UIWindowManager.Singleton.DestroyWindow(this, immediately: false);
            });
        }
    }
}
