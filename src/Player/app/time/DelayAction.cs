namespace Game.App;

/// <summary>An action that waits for its time or for a condition, perhaps on behalf of something that can end.</summary>
internal sealed class DelayAction(double startTime, Func<bool>? condition, Action? action, object? owner)
{
    public Action? Action => action;

    public object? Owner => owner;

    /// <summary>Its owner has ended: it never runs.</summary>
    public bool Dropped { get; set; }

    public bool IsDue(double now) => condition?.Invoke() ?? now > startTime;
}
