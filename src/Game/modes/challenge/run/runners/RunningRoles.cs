using Engine.Scenes;

namespace Game.Modes;

/// <summary>A runner who stands for an overtaken player.</summary>
/// <param name="speed">Units a second; below 0 it falls back.</param>
public sealed record RunningRoles(Node trans, float speed);
