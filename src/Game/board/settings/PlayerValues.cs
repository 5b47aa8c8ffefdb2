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

    public IReadOnlyList<PreGameItem> PreGameItems { get; init => field = [.. value]; } = [];
}
