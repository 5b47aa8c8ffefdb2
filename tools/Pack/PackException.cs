namespace Tools.Pack;

/// <summary>Why there is no archive, or why it is no good, in words for the one who packs.</summary>
internal sealed class PackException(string message) : Exception(message);
