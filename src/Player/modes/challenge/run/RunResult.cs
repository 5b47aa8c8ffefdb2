namespace Game.Modes;

/// <summary>How a stage of a run has ended, and what was booked for it.</summary>
/// <param name="Stage">1 to 5.</param>
public sealed record RunResult(int Stage, bool IsWon)
{
    /// <summary>The run's total at the win before, without that one's bonus.</summary>
    public int ScoreBefore { get; init; }

    /// <summary>The run's total, without <see cref="Bonus"/>.</summary>
    public int Score { get; init; }

    /// <summary>The points that the pirate has added.</summary>
    public int Bonus { get; init; }

    /// <summary>0 where no pirate is on board.</summary>
    public int BonusPercent { get; init; }

    public int LiveRank { get; init; }

    /// <summary>The coins that it has paid.</summary>
    public int Gold { get; init; }

    /// <summary>All that the player has, <see cref="Gold"/> among them.</summary>
    public int Coins { get; init; }

    /// <summary>Of the five stages, as they stood before this one was paid.</summary>
    public IReadOnlyList<StagePrize> Prizes { get; init; } = [];

    public int StagesWon => IsWon ? Stage : Stage - 1;

    /// <summary>Another stage follows.</summary>
    public bool GoesOn => IsWon && Stage < ChallengeManager.Stages;
}
