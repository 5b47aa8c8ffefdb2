namespace Foundation;

/// <summary>A line of a key/value text: its value, and the comment behind it with its leading slashes.</summary>
public sealed record KeyValueItem(string Value, string Description);
