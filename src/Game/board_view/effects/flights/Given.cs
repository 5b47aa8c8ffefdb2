namespace Game.BoardView;

/// <summary>Chooses between what the caller of an effect has said and what its curve says.</summary>
internal static class Given
{
    /// <summary>In the wish for an effect, zero means that nothing was said.</summary>
    public static T Or<T>(this T value, T otherwise)
        where T : struct, IEquatable<T> => value.Equals(default) ? otherwise : value;
}
