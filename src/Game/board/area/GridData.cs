using System.Collections.Immutable;

namespace Game.Board;

/// <summary>What a running game keeps for one cell beside its flags.</summary>
public struct GridData
{
    /// <summary>The neighbours of this cell were already hit in this wave.</summary>
    public bool hasProcessThingsAround;

    /// <summary>An effect that changes each cell once has been here.</summary>
    public bool hasChangedByEat;

    /// <summary>The big block over the cell, and its anchor.</summary>
    public BigGridData? bigGridData;
    public Position bigGridAttachTo;

    /// <summary>At the anchor: the big block breaks, and takes no more hits.</summary>
    public bool isBeingRemoved;

    /// <summary>Hits left of a big block (at its anchor), jet bottle or treasure box; flying bombs left of a fish.</summary>
    public int hp;

    /// <summary>The petals of a flower; None = gone.</summary>
    public ImmutableArray<TBlockColor> flowerColor;

    /// <summary>The colour of a jet bottle.</summary>
    public TBlockColor gridColor;

    /// <summary>It has a layer that is hit from around.</summary>
    public bool IsIndirectionEatGrid;
    public bool IsCollectTarget;
    public HitType hitBy;

    /// <summary>Turns since anything happened here.</summary>
    public int noActionStep;

    public bool doorOpen;
    public int doorOpenRound;
    public int doorCloseRound;
    public int doorRound;

    public readonly bool HasPetals => !flowerColor.IsDefaultOrEmpty && flowerColor.Any(color => color != TBlockColor.None);
}
