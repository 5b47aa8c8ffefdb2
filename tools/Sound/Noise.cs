namespace Sound;

/// <summary>The knock or the breath of a strike: noise between two pitches that fades away.</summary>
public readonly record struct Noise(double Level, double Ring, double From, double To);
