namespace Engine.Scripts;

/// <summary>One command of a script, and where it stands.</summary>
public sealed record ScriptLine(int Number, string Text)
{
    public string[] Words { get; } = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public string Command => Words[0];

    /// <summary>Everything behind the command, blanks as written.</summary>
    public string Rest => Text[Command.Length..].TrimStart();

    public override string ToString() => $"line {Number}: {Text}";

    public string Word(int index) =>
        index < Words.Length ? Words[index] : throw new ScriptException($"'{Command}' needs more behind it");
}
