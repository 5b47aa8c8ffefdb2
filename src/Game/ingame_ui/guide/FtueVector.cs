using System.Numerics;

namespace Game.IngameUi;

/// <summary>Three numbers as the table of the guided lessons writes them; one that is left out is 0.</summary>
public readonly record struct FtueVector(float x, float y, float z)
{
    public Vector3 ToVector3() => new(x, y, z);

    public Vector2 ToVector2() => new(x, y);
}
