using Engine.Cameras;

namespace Engine.Touch;

/// <summary>What a finger reaches, and the camera through which it is seen.</summary>
public readonly record struct TouchHit(BoxCollider Collider, Camera Camera);
