using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>Tells the analytics how logins fare, and how long each step takes.</summary>
internal static class LoginTrack
{
    private static double Now => GameClock.Current.RealTime;

    public static void Try()
    {
        GlobalVars.LoginTryCount++;
        GlobalVars.LoginStartTime = Now;
        Analytics.DesignEvent("LoginTrack:TryTo Login");
    }

    public static void Retry()
    {
        Report("ReTryTo Login");
        GlobalVars.LoginTryCount++;
    }

    public static void Change(KiiLoginState state)
    {
        if (state == KiiLoginState.LoginSuccess)
        {
            Report("Login Time", Now - GlobalVars.LoginStartTime);
        }
        else if (state == KiiLoginState.LoginFailed)
        {
            Report(GlobalVars.LoginTryCount == 1 ? "Login Failed" : "Re Login Failed");
        }
    }

    public static void BeginStep() => GlobalVars.LoginFlowTime = Now;

    /// <summary>The step that was begun last has ended.</summary>
    public static void Step(string how) => Report($"Login Time {how}", Now - GlobalVars.LoginFlowTime);

    private static void Report(string what, double? seconds = null)
    {
        if (!GameEnviroment.Instance.EnableDesignAnalytics)
        {
            return;
        }

        string id = $"LoginTrack:{what}";
        Analytics.DesignEvent(id, (float)(seconds ?? 0));
        if (seconds is { } time)
        {
            Analytics.CustomEvent(id, "time", (float)time);
        }
        else
        {
            Analytics.CustomEvent(id);
        }
    }
}
