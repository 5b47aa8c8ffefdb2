using System.Numerics;

namespace Engine.Ui;

internal static class PivotExtensions
{
    /// <summary>Where the point lies in a box, in parts of its size, from its left top corner to the right and down.</summary>
    public static Vector2 FromLeftTop(this Pivot pivot) => new((int)pivot % 3 / 2f, (int)pivot / 3 / 2f);
}
