namespace Game.Events;

public enum ChaseNews
{
    /// <summary>A box or a key is new on the map.</summary>
    Grown,

    /// <summary>Its time has run out.</summary>
    KeyLost,

    /// <summary>The box can be opened.</summary>
    RewardDue,

    /// <summary>The box is no longer the chase's to open: its day is over, and it waits among the left-overs.</summary>
    RewardMoved,

    /// <summary>Box and key have left the map.</summary>
    Over,
}
