using Game.Config;

namespace Game.App;

/// <summary>All services that exist once, of whatever kind.</summary>
public static class Everything
{
    internal static event Action? Forgotten;

    /// <summary>The game has ended, and another one can begin.</summary>
    public static void Forget()
    {
        Forgotten?.Invoke();
        BaseManager.Forget();
        WindowHelper.Reset();
        Timer.Reset();
        GlobalVars.Forget();
        LocalUser.Reset();
    }
}
