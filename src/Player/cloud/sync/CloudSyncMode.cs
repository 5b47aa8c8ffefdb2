namespace Game.Cloud;

/// <summary>Whose value holds when a field of the profile meets its copy in the account.</summary>
public enum CloudSyncMode
{
    /// <summary>The larger; in a list, place by place.</summary>
    UseBetter,

    UseLower,
    UseServer,
    UseClient,

    /// <summary>The field has rules of its own.</summary>
    Customer,

    /// <summary>The account's value and what has changed here since. No such changes are recorded, which leaves the account's.</summary>
    Mix,
}
