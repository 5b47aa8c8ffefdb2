namespace Game.App;

/// <summary>In these editions a reminder's gift waits on the map, in a window of its own.</summary>
public sealed class TamsyNotification(IReminderDevice device) : NotificationManager(device)
{
    protected override void DoPopNotification(NotificationItem item) => News.Tell(ReminderNews.GiftWaits);
}
