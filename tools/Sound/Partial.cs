namespace Sound;

/// <summary>One of the pure tones that an instrument is made of. The ring is the time in which it fades by 60 dB at middle C.</summary>
public readonly record struct Partial(double Ratio, double Level, double Ring);
