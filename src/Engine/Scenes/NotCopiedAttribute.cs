namespace Engine.Scenes;

/// <summary>Marks a field of a component that a copy starts without: running state, caches, listeners.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
