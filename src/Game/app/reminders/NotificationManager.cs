namespace Game.App;

/// <summary>The reminders are closed: none is sent, so none has anything to give.</summary>
public static class NotificationManager
{
    /// <summary>Gives what a reminder whose time has come has promised.</summary>
    public static void PopNotification()
    {
    }
}
