namespace Game.Cloud;

/// <summary>What a code is worth.</summary>
public enum RewardCodeGives
{
    Gold,
    Heart,

    /// <summary>Nothing.</summary>
    Prop,

    /// <summary>Sets the number of finished stages, also back.</summary>
    JumpStage,

    /// <summary>Pet points.</summary>
    CP,

    /// <summary>The developers' panel, for this run.</summary>
    OpenDev,
}
