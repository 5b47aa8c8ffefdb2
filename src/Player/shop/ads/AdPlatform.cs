namespace Game.Shop;

/// <summary>The networks that can serve advertisements. Their names are part of keys in the save.</summary>
public enum AdPlatform
{
    none,

    /// <summary>Chooses among the others, and can steer the rules from afar.</summary>
    mediation,
    heyzap,
    admob,
    adtiming,
    vungle,
    fb,
    displayio,
    mobpub,
    sigmob,
    Max,
}
