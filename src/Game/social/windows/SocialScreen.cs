/*
 * Turns news of the social login into what the player sees, and leads back from the map to the
 * title. Show answers each kind of news with a window, a refresh or the end of the application.
 * LogOutToLoginUI clears the screen behind the loading screen and then leaves it to ShowTitle to
 * bring up the title.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;

namespace Game.Social;

/// <summary>What is seen of the social login outside its own windows.</summary>
public static class SocialScreen
{
    extension(SocialLoginManager)
    {
        /// <param name="button">Made from the part SocialButton.</param>
        public static void RefreshLoginBtn(Node button) => button.Find<Label>("SocialText")!.SetKey(SocialLoginManager.HasLogined() ? "Logout" : "Login");

        /// <summary>From the map back to the title, behind the loading screen.</summary>
        public static void LogOutToLoginUI(Action? callback)
        {
            if (GameEnviroment.CheckIsSDK("wechat"))
            {
                DB.DeleteAll();
            }

            // With the title already up there is nothing to load, so the callback runs at once and
            // the loading screen is skipped.
            if (Windows.IsVisible<UILogin>())
            {
                callback?.Invoke();
                return;
            }

            UILoading.ShowLoading(() =>
            {
                Windows.CloseFront();
                HudManager.Instance.HideAllItem(false);
                // ShowTitle comes first in the combined delegate, so the callback runs after the
                // title's steps; a null callback leaves ShowTitle alone.
                Timer.AddDelayFunc(FtueManager.IsLoadingFinished, (Action)ShowTitle + callback);
            });
        }
    }

    internal static void Show(SocialNews news)
    {
        switch (news)
        {
            case SocialNews.Asked:
                Windows.Open<UISocialLoginConnect>();
                break;
            case SocialNews.Moved:
                UISocialLoginConnect.RefreshLoginingState();
                if (Windows.IsVisible<UILogin>())
                {
                    Windows.Get<UILogin>().RefreshLoginUI();
                }

                break;
            case SocialNews.Connected:
                // Without a map there is no instance, and the refresh is skipped.
                Only<MapController>.Instance?.RefreshMapStages();
                Only<MapController>.Instance?.RefreshMyHead();
                break;
            case SocialNews.LoggedOut:
                BaseApplication.BaseSingleton.Quit();
                break;
        }
    }

    private static void ShowTitle()
    {
        FtueManager.Instance.LoadStageFtue(FtueType.Map);
        GlobalVars.BackToLoginUIStep1();
        GlobalVars.BackToLoginUIStep2();
        Windows.Get<UILogin>().ShowWindow();
        GlobalVars.Sounds?.PlayMusic("MapMusic");
        // Comes last, so that the loading screen covers the steps before it.
        UILoading.HideLoading();
    }
}
