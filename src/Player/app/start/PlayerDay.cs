using Foundation;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Modes;
using Game.Rewards;

namespace Game.App;

/// <summary>
/// What the day brings to a player. It is counted, and the player logs in; all else hangs on these two. Each start comes through
/// here, and so does a game that has stayed open over midnight, so whoever never closes it has the same as who starts it every morning.
/// </summary>
public static class PlayerDay
{
    private static readonly Saved<int> Starts = new("OpenGameCount", 0);
    private static readonly DayMark Last = new(nameof(LocalUser.LastLoginDay));

    /// <summary>A login replaces the account's record, and what is on its way belongs to the old one.</summary>
    private static bool MayLogIn =>
        CloudLoginManager.Instance is not null && !CloudLoginManager.IsLoggingIn && CloudTransport.Instance is { Pending: 0 } && !RankManager.IsCommitingChallengeResult;

    /// <summary>At a start, while the game still loads.</summary>
    public static void Begin()
    {
        RefreshLoginCount();
        FirstLogin.Try();
    }

    /// <summary>For a player on the map, who may have been in the game since yesterday.</summary>
    /// <returns>True if the next day begins now. Its login is then under way.</returns>
    public static bool BeginNext()
    {
        if (Last.IsOn(SteadyClock.Today) || !MayLogIn)
        {
            return false;
        }

        Begin();

        // At a start these look at the date while they are made.
        Guard.Run("the day's festival", static () => FestivalManager.Instance?.BeginDay());
        Guard.Run("the day's time stage", static () => TimeStageManager.Instance?.StartTimeStage());
        FirstLogin.GoOnWithoutAccount();
        return true;
    }

    /// <summary>Counts starts, those of today, and the days in a row.</summary>
    private static void RefreshLoginCount()
    {
        LocalUser user = LocalUser.Current;
        bool wasHereYesterday = Last.IsOn(SteadyClock.Today.AddDays(-1));
        Starts.Value++;
        if (Last.IsOn(SteadyClock.Today))
        {
            user.LoginCountToday++;
        }
        else
        {
            user.LoginCountToday = 0;
            Last.Set(SteadyClock.Today);
            SignIn.BeginDay();
            user.EveryDayFlag = "";
        }

        if (user.CheckEveryDayFlag("ContinuousLogin"))
        {
            user.ContinuousLoginCount = wasHereYesterday ? user.ContinuousLoginCount + 1 : 1;
            Log.Info("Continue Login Count", ("days", user.ContinuousLoginCount));
        }

        Analytics.AttributionEvent(user.ContinuousLoginCount switch
        {
            3 => GameEnviroment.Instance.AttributionLoginDay3,
            7 => GameEnviroment.Instance.AttributionLoginDay7,
            _ => "",
        });
    }
}
