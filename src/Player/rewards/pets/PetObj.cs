namespace Game.Rewards;

/// <summary>A pet that a player owns.</summary>
public sealed class PetObj(PetData data)
{
    public PetData petData => data;

    public PetEnum Id => data.id;

    public int level { get; internal set; } = 1;

    /// <summary>Gathered in the running challenge; when it is full, the pet gives its item.</summary>
    public int collectPower { get; set; }

    /// <summary>That item has flown to the bar, and isn't used yet.</summary>
    public bool waitingToUseItem { get; set; }

    public bool IsFullGrown => level >= PetManager.MAX_LEVEL;
}
