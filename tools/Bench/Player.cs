namespace Tools.Bench;

/// <summary>Whose game is measured, and on which day.</summary>
/// <param name="Stage">One at which the journey keeps a save.</param>
/// <param name="Buttons">Of the events that have to run. Without them a changed table would let the figures be taken on an emptier map.</param>
internal sealed record Player(int Stage, DateTime Today, params string[] Buttons)
{
    /// <summary>On a Saturday in Advent, with every event that there is so near the summit.</summary>
    public static readonly Player Late = new(
        170, new DateTime(2026, 12, 12, 9, 0, 0), "ChristmasBtn", "WinningBtn", "LuckyDrawBtn", "ChallengeBtn", "RiddleBtn", "MissionBtn", "PiggyBtn");

    /// <summary>The chase and the collection end 30 stages before the map does.</summary>
    public static readonly Player Chasing = new(140, new DateTime(2026, 12, 8, 9, 0, 0), "ChristmasBtn", "WinningBtn", "ChasingBtn");
}
