namespace Game.Rewards;

/// <summary>What opens a pet that no stage does. Only the rank has a rule; the others can be drawn if they have a weight.</summary>
public sealed record PetUnlock(PetUnlock.PetUnlockCondition condition, int param)
{
    public enum PetUnlockCondition
    {
        Gold,
        PetPoint,
        ChallengeRank,
        Egg,
    }
}
