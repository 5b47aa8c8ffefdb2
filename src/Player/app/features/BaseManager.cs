using Foundation;

namespace Game.App;

/// <summary>
/// A feature's one manager. All are known here, so that they can be made anew from the save when the player
/// changes the account.
/// </summary>
public abstract class BaseManager
{
    private static readonly List<BaseManager> Managers = [];

    /// <summary>The first manager of a class stands for the class; those that replace it are not added.</summary>
    private protected BaseManager()
    {
        if (!Managers.Exists(manager => manager.GetType() == GetType()))
        {
            Managers.Add(this);
        }
    }

    public static void ReloadAll()
    {
        foreach (BaseManager manager in Managers.ToArray())
        {
            Guard.Run($"reloading {manager.GetType().Name}", manager.Reload);
        }
    }

    /// <summary>A manager that fails, over a damaged table say, is missing afterwards: its feature is off.</summary>
    public static void Create<T>()
        where T : class, new()
    {
        try
        {
            _ = new T();
        }
        catch
        {
            // It has made itself known before it failed.
            Only<T>.Clear();
            throw;
        }
    }

    /// <summary>Gives up the class's current manager and makes a new one.</summary>
    public abstract void Reload();

    /// <summary>The game has ended.</summary>
    internal static void Forget() => Managers.Clear();
}
