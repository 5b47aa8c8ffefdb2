namespace Game.App;

/// <summary>
/// What the rules here still ask of features that lie in the game above them, which hands in the answers. A line goes when
/// its feature comes here.
/// </summary>
internal static class Above
{
    /// <summary>All stages are a festival's own at the moment.</summary>
    public static Func<bool> IsFestivalMode { get; set; } = static () => false;

    public static Func<bool> IsChristmas { get; set; } = static () => false;

    public static Func<int> RiddleStages { get; set; } = static () => 0;

    public static Func<int> CurrentRiddleStage { get; set; } = static () => 0;

    /// <summary>The player has a name from the social network.</summary>
    public static Func<bool> HasSocialName { get; set; } = static () => false;

    /// <summary>The catalogue has the product with this index.</summary>
    public static Func<int, bool> IsSold { get; set; } = static _ => false;

    public static Action ItemUsedInFestival { get; set; } = static () => { };

    public static Action<int> CoinsSpentInFestival { get; set; } = static _ => { };

    /// <summary>The use of an item counts for a mission.</summary>
    public static Action<int> ItemCounts { get; set; } = static _ => { };

    public static Action<int> PetSkillCounts { get; set; } = static _ => { };

    public static Action NewChallengeTickets { get; set; } = static () => { };
}
