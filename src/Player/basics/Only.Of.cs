namespace Game;

/// <summary>
/// Holds the one instance of a service of the running game; a second one is a mistake. When the game has
/// ended, <see cref="Only.ClearAll"/> makes room for the next.
/// </summary>
public static class Only<T>
    where T : class
{
    /// <summary>None while there is none. To ask for it here says that it may rightly be missing.</summary>
    public static T? Instance { get; private set; }

    /// <summary>For what is always there by the time it is asked for.</summary>
    /// <exception cref="InvalidOperationException">It isn't there: it was asked too early, or couldn't be made.</exception>
    public static T Needed => Instance ?? throw new InvalidOperationException($"There is no {typeof(T).Name} yet");

    /// <exception cref="InvalidOperationException">There is one already; it stays.</exception>
    public static void Set(T instance)
    {
        if (Instance is not null)
        {
            throw new InvalidOperationException($"There is a {typeof(T).Name} already");
        }

        Instance = instance;
        Only.Clearing += Clear;
    }

    /// <summary>For one that is made when it is first needed.</summary>
    public static T GetOrCreate(Func<T> create)
    {
        if (Instance is null)
        {
            Set(create());
        }

        return Instance!;
    }

    public static void Clear()
    {
        Instance = null;
        Only.Clearing -= Clear;
    }
}
