namespace Game.App;

/// <summary>What shows reminders while the game is closed. Each call may fail.</summary>
public interface IReminderDevice
{
    /// <summary>The earliest first.</summary>
    IReadOnlyList<Reminder> Registered { get; }

    /// <param name="delay">Seconds from now.</param>
    void Register(int id, string title, string text, long delay, bool repeat);

    /// <summary>Of the reminder that has opened the game, if one has.</summary>
    int? GetPushId();

    /// <summary>That reminder has been dealt with.</summary>
    void RemovePushBackFlag();

    void ClearAll();
}
