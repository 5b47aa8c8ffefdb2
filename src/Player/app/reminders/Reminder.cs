namespace Game.App;

/// <summary>A reminder as the device keeps it.</summary>
/// <param name="Due">In UTC.</param>
public sealed record Reminder(int Id, string Title, string Text, DateTime Due, bool Repeats);
