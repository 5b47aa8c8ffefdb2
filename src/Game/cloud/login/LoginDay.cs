using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>Counts the logins of the player's own day, from 0. Without a cloud each start is one.</summary>
internal static class LoginDay
{
    private const string CountKey = "LoginToServerCountToday";

    public static void Count()
    {
        LocalUser user = LocalUser.Current;
        int today = SteadyClock.Today.DayOfYear;
        DB.SetInt(CountKey, user.LoginToServerCountToday = today == user.LastLoginToServerDay ? DB.GetInt(CountKey) + 1 : 0);
        DB.SetInt("LastLoginToServerDay", user.LastLoginToServerDay = today);
    }
}
