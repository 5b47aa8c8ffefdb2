using Game.Config;
using Game.Map;

namespace Game.App;

/// <summary>The save of a player whom a script or a test has made up, and who is there for something else than the daily invitations.</summary>
public static class MadeUpSave
{
    private const int LastDayOfCentury = 991231;

    private static readonly Saved<bool> Repeats = new("ChallengeNoticeRepeats", true);

    /// <summary>For each start of a script or a test. A player's game never looks for the mark that they leave in the save.</summary>
    public static void Heed() => Invitations.AreSpared = static () => !Repeats.Value;

    /// <summary>No sign-in comes due and the challenge's notice doesn't repeat, unless the save says so.</summary>
    public static void KeepInvitationsAway()
    {
        if (!DB.HasKey(nameof(LocalUser.DailyGetRewardDay)))
        {
            LocalUser.Current.DailyGetRewardDay = LastDayOfCentury;
        }

        if (!Repeats.Exists)
        {
            Repeats.Value = false;
        }
    }
}
