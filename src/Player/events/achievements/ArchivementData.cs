using Game.Board;
using Game.Shop;

namespace Game.Events;

/// <summary>An achievement: a ladder of targets, and how far the player has climbed.</summary>
public sealed class ArchivementData
{
    /// <summary>In place of <see cref="targetImg"/>.</summary>
    public const string NoPicture = "None";

    public ArchivementIDEnum id { get; init; }

    /// <summary>What each tier asks for.</summary>
    public List<int> targets { get; init; } = [];

    public bool showProgress { get; init; }

    /// <summary>One entry for each tier.</summary>
    public GameRewards rewards { get; init; } = new();

    public string targetImg { get; init; } = NoPicture;

    public ArchivementType type { get; init; }

    /// <summary>The kind of piece that it counts, if it does.</summary>
    public TBlockColor Color { get; init; }

    /// <summary>The present tier, from 0.</summary>
    public int currentProgress { get; set; }

    /// <summary>As it was last measured.</summary>
    public int getNum { get; set; }

    public ArchivementState state { get; set; }

    public int LastTier => targets.Count - 1;

    public int Target => targets[currentProgress];

    public RewardValue Reward => rewards.Items[currentProgress];

    public int TiersClaimed => state == ArchivementState.Finished ? targets.Count : currentProgress;

    /// <summary>Its text takes the target.</summary>
    public string GoalKey => $"Archivement{(int)id}";

    /// <summary>True when this value has just reached the target.</summary>
    internal bool Measure(int value)
    {
        getNum = value;
        bool reached = state == ArchivementState.Collecting && value >= Target;
        state = reached ? ArchivementState.CanGetReward : state;
        return reached;
    }

    internal void PassTier() => MoveTo(currentProgress + 1, ArchivementState.Collecting);

    /// <summary>The table may have lost or gained tiers since it was saved.</summary>
    internal void Restore(ArchivementEntry saved)
    {
        getNum = saved.Value;
        MoveTo(saved.Tier, saved.State == ArchivementState.Finished && saved.Tier < LastTier ? ArchivementState.Collecting : saved.State);
    }

    /// <summary>Whichever side is further holds, so that no tier is paid on both.</summary>
    internal void Merge(ArchivementEntry other)
    {
        if (other.Tier == currentProgress && other.State == state)
        {
            getNum = Math.Max(getNum, other.Value);
        }
        else if (other.Tier > currentProgress || (other.Tier == currentProgress && other.State > state))
        {
            MoveTo(other.Tier, other.State);
        }
    }

    private void MoveTo(int tier, ArchivementState there) =>
        (currentProgress, state) = tier > LastTier ? (LastTier, ArchivementState.Finished) : (tier, there);
}
