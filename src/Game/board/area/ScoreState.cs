namespace Game.Board;

/// <summary>The score, and what the present move has done so far.</summary>
public record struct ScoreState
{
    public int Progress { get; internal set; }

    /// <summary>The booster for more points is in use.</summary>
    public bool ExtraScoreItem { get; internal set; }

    /// <summary>Matches since the board last came to rest.</summary>
    public int ComboCount { get; internal set; }

    public int EatIceCount { get; internal set; }

    public int EatCreameCount { get; internal set; }

    public int EatCageCount { get; internal set; }

    public int EatBootleCount { get; internal set; }

    public int EatOneStepTimeBomb { get; internal set; }

    public int EatColorBombCount { get; internal set; }

    /// <summary>When the last goal piece reaches its goal; the end of the stage waits for it.</summary>
    public int GoalFlightsEnd { get; internal set; }

    /// <summary>The next move starts to count from 0.</summary>
    internal void ClearMove() => this = new ScoreState
    {
        Progress = Progress,
        ExtraScoreItem = ExtraScoreItem,
        GoalFlightsEnd = GoalFlightsEnd,
    };
}
