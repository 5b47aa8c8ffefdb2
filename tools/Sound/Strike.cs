namespace Sound;

/// <summary>A mark of a bar, with the time at which it is struck and for which it is held.</summary>
public readonly record struct Strike(string Mark, SourceLine Line, double Start, double Length);
