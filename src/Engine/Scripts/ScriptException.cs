namespace Engine.Scripts;

/// <summary>What was there instead of what a script expected.</summary>
public sealed class ScriptException(string message) : Exception(message);
