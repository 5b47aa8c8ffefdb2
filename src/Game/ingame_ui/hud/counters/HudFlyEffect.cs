namespace Game.IngameUi;

/// <summary>The counters of the HUD to which things fly.</summary>
public enum HudFlyEffect
{
    Gold,
    PetPoint,
    Heart,
}
