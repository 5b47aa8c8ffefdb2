namespace Game.Rewards;

public enum PetNews
{
    /// <summary>A win has opened a pet, the <see cref="PetManager.Newcomer"/>.</summary>
    Joined,
}
