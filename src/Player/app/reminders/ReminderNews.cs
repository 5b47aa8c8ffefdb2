namespace Game.App;

public enum ReminderNews
{
    /// <summary>A gift that a reminder has promised waits to be taken.</summary>
    GiftWaits,
}
