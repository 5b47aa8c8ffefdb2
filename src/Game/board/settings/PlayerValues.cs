using System.Collections.Frozen;

namespace Game.Board;

/// <summary>All that the board has to know of who plays. It keeps copies of what it is given.</summary>
public sealed record PlayerValues
{
    /// <summary>Steps that this player gets on top of the stage's own; may be negative.</summary>
    public int StepChange { get; init; }

    /// <summary>Level of the pet bound to a colour: each gives a tenth more points for it.</summary>
    public IReadOnlyDictionary<TBlockColor, int> PetLevels { get; init => field = value.ToFrozenDictionary(); } =
        FrozenDictionary<TBlockColor, int>.Empty;

    /// <summary>A fifth more points; the booster of that name gives the same, and both give no more.</summary>
    public bool ExtraScore { get; init; }

    /// <summary>A booster that was given for this start alone.</summary>
    public PreGameItem? FreeStartStageItem { get; init; }

    /// <summary>What a subscription gives at every start.</summary>
    public PreGameItem? RewardStageItem { get; init; }

    /// <summary>The rainbow booster is free for a time.</summary>
    public bool HasTimedRainbow { get; init; }

    /// <summary>The player is taught on this stage, so its pieces must be those that the lesson knows.</summary>
    public bool HasLesson { get; init; }

    /// <summary>A developer hurries through: the goals count as met from the start.</summary>
    public bool AutoJumpStage { get; init; }

    /// <summary>The boosters that the player has chosen and has in stock.</summary>
    public IReadOnlyList<PreGameItem> PreGameItems { get; init => field = [.. value]; } = [];

    /// <summary>The kinds of special that a winning streak has earned, one entry for each.</summary>
    public IReadOnlyList<TBlockColor> StreakSpecials { get; init => field = [.. value]; } = [];
}
