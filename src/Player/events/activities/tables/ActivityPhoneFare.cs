namespace Game.Events;

/// <summary>A mission of the phone fare.</summary>
/// <param name="param">How much it asks for, or the worst rank that will do.</param>
public sealed record ActivityPhoneFare(ActivityPhoneFareType type, int param);
