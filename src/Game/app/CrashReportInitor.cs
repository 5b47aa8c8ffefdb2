using Foundation;

namespace Game.App;

/// <summary>Writes into the log what brings the program down.</summary>
public static class CrashReportInitor
{
    public static void Init() => AppDomain.CurrentDomain.UnhandledException +=
        (_, crash) => Log.Error("crash", ("exception", crash.ExceptionObject));
}
