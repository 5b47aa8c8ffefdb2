namespace Game;

/// <summary>
/// Holds the one instance of a service of the running game; a second one is a mistake. When the game has
/// ended, <see cref="Only.ClearAll"/> makes room for the next.
/// </summary>
public static class Only<T>
    where T : class
{
    public static T? Instance { get; private set; }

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
