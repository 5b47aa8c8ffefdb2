using Foundation;

namespace Game.App;

/// <summary>Writes into the log what brings the program down.</summary>
public static class CrashReportInitor
{
    /// <summary>However often the game is started, a crash is written once.</summary>
    public static void Init()
    {
        AppDomain.CurrentDomain.UnhandledException -= Write;
        AppDomain.CurrentDomain.UnhandledException += Write;
    }

    private static void Write(object sender, UnhandledExceptionEventArgs crash) =>
        Log.Error("crash", ("exception", crash.ExceptionObject));
}
