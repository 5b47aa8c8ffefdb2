using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Modes;

/// <summary>
/// What an account's run has reached, until the cloud has it. A kill ends the run as leaving it does: the next login sends the
/// score, and it counts for the day on which it was played.
/// </summary>
internal sealed class UnsentRun(string? account) : SavedGroup
{
    private readonly Saved<DateTime> _day = new($"ChallengeRunDay{account}", default);
    private readonly Saved<int> _stages = new($"ChallengeRunStages{account}", 0);
    private readonly Saved<int> _score = new($"ChallengeRunScore{account}", 0);

    /// <summary>Whoever logs in meanwhile has another.</summary>
    public static UnsentRun Mine => new(CloudGameUser.Current.UserId);

    /// <summary>Not while a run is played, or the player is being asked whether to send it again.</summary>
    public static void SendAfterLogin()
    {
        UnsentRun left = Mine;
        if (!ChallengeRun.IsPlayed && !RankManager.IsCommitingChallengeResult && left._day.Exists && left._day.Value <= GlobalVars.ServerTime.Date)
        {
            new ChallengeResultUpload(left._score.Value, left._stages.Value, left._day.Value).Start();
        }
    }

    public void Note(DateTime day, int stages, int score)
    {
        _day.Value = day;
        _stages.Value = stages;
        _score.Value = score;
    }
}
