namespace Sound;

/// <summary>A fault in a text that a person wrote. Its message begins with the file and the line.</summary>
public sealed class SourceException(string message) : Exception(message);
