namespace Game.Cloud;

/// <summary>For lists that windows hold on to.</summary>
internal static class ListExtend
{
    /// <param name="list">Stays the same list.</param>
    /// <param name="items">May be read from the list itself.</param>
    public static void ReplaceWith<T>(this List<T> list, IEnumerable<T> items)
    {
        T[] fresh = [.. items];
        list.Clear();
        list.AddRange(fresh);
    }
}
