namespace Game.Shop;

public enum SubscriptionNews
{
    /// <summary>The store was asked for one that was bought before.</summary>
    RestoreBegun,

    /// <summary>The store has answered.</summary>
    Answered,

    /// <summary>One was bought or restored, and brings its first box, unless today's was taken already.</summary>
    Begun,

    /// <summary>The day's box waits.</summary>
    BoxDue,

    /// <summary>It is worth an offer.</summary>
    Suggested,
}
