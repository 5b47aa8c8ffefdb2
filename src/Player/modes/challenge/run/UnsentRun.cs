using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Modes;

/// <summary>
/// The best of a day that an account's runs have reached, until the cloud has it. A kill ends a run as leaving it does, and the
/// player may have given up waiting: the next login sends the score, and so do the way to the lobby and the window of that day's
/// reward. It counts for its day.
/// </summary>
internal sealed class UnsentRun(string? account) : SavedGroup
{
    private readonly Saved<DateTime> _day = new($"ChallengeRunDay{account}", default);
    private readonly Saved<int> _stages = new($"ChallengeRunStages{account}", 0);
    private readonly Saved<int> _score = new($"ChallengeRunScore{account}", 0);

    /// <summary>One of those runs is over, and not only the one that is being played.</summary>
    private readonly Saved<bool> _isOwed = new($"ChallengeRunOwed{account}", false);

    /// <summary>Whoever logs in meanwhile has another.</summary>
    public static UnsentRun Mine => new(CloudGameUser.Current.UserId);

    public bool IsMine => CloudGameUser.Current.UserId == account;

    public DateTime Day => _day.Value;

    /// <summary>Those that are won.</summary>
    public int Stages => _stages.Value;

    public int Score => _score.Value;

    /// <summary>Not while a run is played, or the player is being asked whether to send it again.</summary>
    public static void SendAgain()
    {
        UnsentRun left = Mine;
        if (!ChallengeRun.IsPlayed && !RankManager.IsCommitingChallengeResult && left._day.Exists && left.Day <= GlobalVars.ServerTime.Date)
        {
            left._isOwed.Value = true;
            new ChallengeResultUpload(left, asksAfterFailure: false).Start();
        }
    }

    /// <summary>A run has come so far. Another day's result gives way to it, but not for nothing.</summary>
    public void Note(DateTime day, int stages, int score)
    {
        if (score == 0)
        {
            return;
        }

        if (Day != day)
        {
            Clear();
        }

        _day.Value = day;
        if ((stages, score).CompareTo((Stages, Score)) > 0)
        {
            _stages.Value = stages;
            _score.Value = score;
        }
    }

    /// <summary>The run has ended with this.</summary>
    public void End(DateTime day, int stages, int score)
    {
        Note(day, stages, score);
        _isOwed.Value = _day.Exists;
    }

    /// <summary>The run has ended without a result.</summary>
    public void Drop()
    {
        if (!_isOwed.Value)
        {
            Clear();
        }
    }
}
