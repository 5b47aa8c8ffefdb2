namespace Engine.Sound;

/// <summary>An effect that was asked for and starts later.</summary>
internal readonly record struct DelayedSound(string Name, long Tick, float Volume);
