namespace Foundation;

/// <summary>What a key says in one language, and the line of the file where it stands.</summary>
public readonly record struct TextLine(int Number, string Key, string Language, string Text);
