using Foundation;
using Game.Config;

namespace Game.App;

/// <summary>In these editions a reminder's gift waits on the map, in a window of its own.</summary>
public sealed class TamsyNotification(IReminderDevice device) : NotificationManager(device)
{
    private const int DaysOfAYear = 365;

    /// <summary>Notes who comes back through a reminder, so it comes before the profile counts today's start.</summary>
    public static void Begin()
    {
        var reminders = new TamsyNotification(new ReminderStandIn(DB.Folder));
        if (reminders.GetPushType() is not NotificationType.None and var type)
        {
            int days = (SteadyClock.Today.DayOfYear - LocalUser.Current.LastLoginDay + DaysOfAYear) % DaysOfAYear;
            Log.Info("notice success!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!!");
            Analytics.DesignEvent($"PushBackClick:Day{days:D3}_{(int)type}");
            Analytics.DesignEvent($"PushBackClick:Day{days:D3}");
            reminders.RemovePushBackFlag();
        }
    }

    protected override void DoPopNotification(NotificationItem item) => News.Tell(ReminderNews.GiftWaits);
}
