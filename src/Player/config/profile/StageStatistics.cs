namespace Game.Config;

/// <summary>What happened in one stage over all its games. Saved as it stands.</summary>
public sealed class StageStatistics
{
    /// <summary>When the running game began. Not part of the record, which may be saved at any time.</summary>
    private double? _startedAt;

    public int WinCount { get; set; }

    public int FaileCount { get; set; }

    public int FaileCount1 { get; set; }

    public int FaileCount2 { get; set; }

    public int FaileCount3 { get; set; }

    public int FaileCount4 { get; set; }

    public int QuitCount { get; set; }

    /// <summary>Seconds of the last game that ended.</summary>
    public int PlayTime { get; set; }

    public int UseSteps { get; set; }

    public int QuitStep { get; set; }

    public int CostCoins { get; set; }

    public int FaileCount5 { get; set; }

    public void StartPlay() => _startedAt = GameClock.Current.RealTime;

    public void EndPlay()
    {
        if (_startedAt is { } startedAt)
        {
            PlayTime = (int)(GameClock.Current.RealTime - startedAt);
            _startedAt = null;
        }
    }

    public int GetFailCount() => FaileCount + FaileCount1 + FaileCount2 + FaileCount3 + FaileCount4 + FaileCount5;
}
