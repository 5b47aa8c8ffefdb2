using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>Counts the logins of the player's own day, from 0. Without a cloud each start is one.</summary>
internal static class LoginDay
{
    private static readonly DayMark Last = new(nameof(LocalUser.LastLoginToServerDay));

    /// <summary>Such a start begins no day of the account: its first login still has tickets and likes to bring.</summary>
    private static readonly DayMark LastWithoutCloud = new("LastStartWithoutCloudDay");

    public static void Count()
    {
        bool isLogin = CloudStore.IsLoggedIn;
        bool isLater = Last.IsOn(SteadyClock.Today) || (!isLogin && LastWithoutCloud.IsOn(SteadyClock.Today));
        LocalUser.Current.LoginToServerCountToday = isLater ? LocalUser.Current.LoginToServerCountToday + 1 : 0;
        (isLogin ? Last : LastWithoutCloud).Set(SteadyClock.Today);
    }

    /// <summary>The account's counts of hearts are those of its last login's day. It still holds them if the upload of today's first login was lost.</summary>
    public static void Stamp(CloudGameUser account)
    {
        if (account.LoginTime.Date < account.ServerTime.Date)
        {
            account.FriendHeart = account.SendFriendHeart = 0;
        }

        account.LoginTime = account.ServerTime;
    }
}
