namespace Game.Cloud;

public enum OperatorsNews
{
    /// <summary>Versions and notices have come from the server.</summary>
    Fetched,

    /// <summary>This version of the game may not go on.</summary>
    Banned,
}
