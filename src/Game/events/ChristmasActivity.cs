namespace Game.Events;

/// <summary>The festival whose map shows new stars as they arrive.</summary>
public sealed class ChristmasActivity : FestivalActivity
{
    public int newStarsCount { get; set; }

    /// <summary>The stage that gave them; the first is 0.</summary>
    public int newStarsLevel { get; set; }
}
