namespace Game.Events;

public enum CollectionNews
{
    /// <summary>The player enters the map while there is something to collect.</summary>
    Invitation,

    /// <summary>What a won stage has gathered was added.</summary>
    Collected,

    /// <summary>It is enough for the next reward.</summary>
    StepDue,

    Over,
}
