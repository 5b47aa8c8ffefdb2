namespace Game.Cloud;

/// <summary>What became of a message.</summary>
internal enum SendResult
{
    Sent,

    /// <summary>One of its kind from the same sender is in that inbox still.</summary>
    AlreadyWaiting,

    Failed,
}
