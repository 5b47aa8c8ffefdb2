namespace Tools.Soak;

/// <summary>How much of a day somebody gives to the game. None of them ever pays.</summary>
/// <param name="Minutes">After so many a visit ends even with hearts left.</param>
/// <param name="Hours">When a visit begins.</param>
/// <param name="LikesVideos">Takes every one that is offered. Else only those that open a gate or the piggy bank.</param>
public sealed record Person(string Name, int? Minutes, int[] Hours, bool LikesVideos)
{
    public static Person Brief { get; } = new("brief", 15, [19], LikesVideos: false);

    public static Person Fond { get; } = new("fond", 15, [9, 13, 19], LikesVideos: true);

    /// <summary>Stays until the hearts are gone.</summary>
    public static Person Tireless { get; } = new("tireless", null, [9, 13, 19], LikesVideos: false);

    public static Person[] All => [Brief, Fond, Tireless];
}
