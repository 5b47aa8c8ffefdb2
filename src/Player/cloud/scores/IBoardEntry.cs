namespace Game.Cloud;

/// <summary>A place on a board that holds only the best players.</summary>
internal interface IBoardEntry
{
    string UserId { get; }

    /// <summary>What it ranks by.</summary>
    int Score { get; }
}
