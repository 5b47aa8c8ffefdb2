namespace Game.Social;

/// <summary>One player as a board shows them.</summary>
/// <param name="UserId">Empty for the player.</param>
public sealed record RankEntry(int Rank, string UserId, string Name, string Head, int Score)
{
    public bool IsOwn => UserId.Length == 0;
}
