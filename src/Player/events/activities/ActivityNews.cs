namespace Game.Events;

public enum ActivityNews
{
    /// <summary>For a day that the player wants to buy back.</summary>
    CoinsLacking,
}
