namespace Sound;

/// <summary>What becomes one sound file. Music has a length and begins anew at its end; an effect rings out.</summary>
public sealed record Piece(string Name, IReadOnlyList<Line> Lines, double Loudness, double? LoopSeconds = null);
