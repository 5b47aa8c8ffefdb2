using System.Numerics;

namespace Game.OutOfReach;

/// <summary>Turns arrows and effects towards what they point at.</summary>
public static class RotationHelper
{
    /// <summary>The rotation from one direction to another that keeps what is up as upright as it can.</summary>
    public static Quaternion GetQuaternion(Vector3 from, Vector3 target) => Look(target) * Quaternion.Inverse(Look(from));

    /// <summary>Turns the forward axis (0, 0, 1) into the direction.</summary>
    private static Quaternion Look(Vector3 direction)
    {
        float flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Atan2(direction.Y, flat), 0);
    }
}
