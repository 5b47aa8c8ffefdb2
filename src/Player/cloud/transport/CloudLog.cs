namespace Game.Cloud;

/// <summary>The cloud's lines in the log. None of them may hold a password, a key or a token.</summary>
public static class CloudLog
{
    public static void Log(string message) => Foundation.Log.Info(message);

    public static void LogWarning(string message) => Foundation.Log.Warning(message);

    public static void LogError(string message) => Foundation.Log.Error(message);
}
