namespace Game.App;

/// <summary>All services that exist once, of whatever kind.</summary>
public static class Everything
{
    internal static event Action? Forgotten;

    /// <summary>The game has ended.</summary>
    public static void Forget() => Forgotten?.Invoke();
}
