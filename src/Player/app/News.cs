using Foundation;

namespace Game.App;

/// <summary>
/// How the screen hears of what has happened to the player. A rule books first and then tells. Who listens only shows it:
/// nothing that must happen may depend on that.
/// </summary>
public static class News
{
    /// <summary>One listener for each kind of news. All listen before the first manager is made, since some have news while they are being made.</summary>
    public static void Listen<T>(Action<T> show) => Only<Action<T>>.Set(show);

    /// <summary>It has been shown when this returns. A failure to show it is logged, and costs no booking.</summary>
    public static void Tell<T>(T news)
    {
        if (Only<Action<T>>.Instance is { } show)
        {
            Guard.Run($"showing {typeof(T).Name}.{news}", () => show(news));
        }
    }
}
