/*
 * Walks the player through a table of missions, one at a time: the user's progress number is the
 * index of the current row, and that row's type decides what is counted. Asking whether a mission
 * is finished first brings the login streak up to date, then compares progress with the target.
 * Finishing raises the index, so later answers concern the next row. The streak lives in two saved
 * values, the reported rank only in this object.
 */
using Game.App;
using Game.Config;
using Game.Events;

namespace Game.OutOfReach;

/// <summary>A chain of missions at whose end a sales channel would credit the player's phone.</summary>
public sealed class PhoneFareActivity(ActivityTables tables)
{
    private static readonly Saved<DateTime> FirstLogin = new("ActivityPhoneFareLoginDate", default);
    private static readonly Saved<int> LoginDay = new("ActivityPhoneFareLoginDay", 0);

    public bool IsPhoneFareActivityOpen { get; } = tables.Activities.FindLast(row => row.type == ActivityType.PHONE_FARE)?.isOpen == true;

    /// <summary>The rank that the challenge has reported; 0 for none.</summary>
    public int PhoneFareActivityChallengeRank { get; set; }

    /// <summary>The channel has set a start and an end for it.</summary>
    public bool HasQuorvelActiviyPhoneFareParam { get; set; }

    public DateTime QuorvelActiviyPhoneFareStart { get; set; }

    public DateTime QuorvelActiviyPhoneFareEnd { get; set; }

    /// <summary>
    /// Null while closed or once the index has passed the last row. Progress and target are then
    /// both 0, so the finished check has to test for null before it compares them.
    /// </summary>
    public ActivityPhoneFare? CurrentPhoneFareActivity => IsPhoneFareActivityOpen ? tables.PhoneFareActivities.ElementAtOrDefault(User.ActivityPhoneFareProgress) : null;

    private static LocalUser User => LocalUser.Current;

    private static int? DaysSinceFirstLogin => FirstLogin.Value is var first && first != default ? (SteadyClock.Today - first).Days : null;

    public bool IsQuorvelParamPhoneFareActivityOpen() => HasQuorvelActiviyPhoneFareParam && ActivityCalendar.IsNow(QuorvelActiviyPhoneFareStart, QuorvelActiviyPhoneFareEnd);

    /// <summary>Counts today into the streak of logins, which begins anew after a gap.</summary>
    public void RefreshPhoneFareMissionLogin()
    {
        if (CurrentPhoneFareActivity?.type != ActivityPhoneFareType.LOGIN)
        {
            return;
        }

        // Days are counted from the first login: with 0 saved on Monday, Tuesday gives 1 and goes
        // on, but Thursday gives 3, more than 0 + 1, and starts again at 0.
        if (DaysSinceFirstLogin is not { } days || days > LoginDay.Value + 1)
        {
            FirstLogin.Value = SteadyClock.Today;
            days = 0;
        }

        LoginDay.Value = days;
    }

    /// <summary>
    /// The login figure includes the first day, so 0 days since then counts as 1. A rank counts
    /// when it is at or below the row's param: with 3, rank 2 gives 1, rank 5 gives 0.
    /// </summary>
    public int GetCurrentPhoneFareMissionProgress() => CurrentPhoneFareActivity switch
    {
        { type: ActivityPhoneFareType.STAGE } => User.FinishedStageCount,
        { type: ActivityPhoneFareType.STAR } => User.StageStars.Sum(),
        { type: ActivityPhoneFareType.LOGIN } => DaysSinceFirstLogin + 1 ?? 0,
        { type: ActivityPhoneFareType.CHALLENGE_RANK, param: var rank } when PhoneFareActivityChallengeRank != 0 && PhoneFareActivityChallengeRank <= rank => 1,
        _ => 0,
    };

    public int GetCurrentPhoneFareMissionTotalProgress() =>
        CurrentPhoneFareActivity is { type: ActivityPhoneFareType.CHALLENGE_RANK } ? 1 : CurrentPhoneFareActivity?.param ?? 0;

    public bool IsCurrentPhoneFareMissionFinished()
    {
        RefreshPhoneFareMissionLogin();
        return CurrentPhoneFareActivity is not null && GetCurrentPhoneFareMissionProgress() >= GetCurrentPhoneFareMissionTotalProgress();
    }

    public bool InvokePhoneFareMission(ActivityPhoneFareType type) => CurrentPhoneFareActivity?.type == type && IsCurrentPhoneFareMissionFinished();

    /// <summary>Goes on to the next mission, if this one is done.</summary>
    public bool PhoneFareMissionFinish()
    {
        if (!IsCurrentPhoneFareMissionFinished())
        {
            return false;
        }

        // Must come before the index rises, since the current row is looked up by it. Clearing the
        // rank keeps it from also finishing a later rank mission.
        if (CurrentPhoneFareActivity!.type == ActivityPhoneFareType.CHALLENGE_RANK)
        {
            PhoneFareActivityChallengeRank = 0;
        }

        User.ActivityPhoneFareProgress++;
        return true;
    }
}
