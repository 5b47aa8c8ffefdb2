namespace Game.Rewards;

/// <summary>A pet that the player owns.</summary>
public sealed class PetObj
{
    public int Id { get; init; }

    public int level { get; set; }

    /// <summary>Gathered in the running stage; when it is full, the pet gives its item.</summary>
    public int collectPower { get; set; }
}
