using Game.Config;
using Game.Map;
using Game.Rewards;

namespace Game.App;

/// <summary>The save of a player whom a script or a test has made up, and who is there for something else than the daily invitations.</summary>
public static class MadeUpSave
{
    private const int LastDayOfCentury = 991231;
    private const string RepeatsKey = "ChallengeNoticeRepeats";

    /// <summary>For each start of a script or a test. A player's game never looks for the mark that they leave in the save.</summary>
    public static void Heed() => Invitations.AreSpared = static () => DB.GetInt(RepeatsKey, 1) != 1;

    /// <summary>No sign-in comes due and the challenge's notice doesn't repeat, unless the save says so.</summary>
    public static void KeepInvitationsAway()
    {
        DB.SetInt(SignIn.TakenOnKey, DB.GetInt(SignIn.TakenOnKey, LastDayOfCentury));
        DB.SetInt(RepeatsKey, DB.GetInt(RepeatsKey));
    }
}
