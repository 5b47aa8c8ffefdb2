namespace Game;

/// <summary>All services that exist once, of whatever kind.</summary>
public static class Only
{
    internal static event Action? Clearing;

    internal static void ClearAll() => Clearing?.Invoke();
}
