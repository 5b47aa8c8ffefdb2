namespace Game.Rewards;

/// <summary>When a pet's skill works.</summary>
public enum PetType
{
    /// <summary>In a slot of the challenge it collects power for a booster.</summary>
    PetType_UseInCampaign,

    /// <summary>By sitting in a slot of the challenge.</summary>
    PetType_PassiveInCampaign,

    /// <summary>Always.</summary>
    PetType_Passive,
}
