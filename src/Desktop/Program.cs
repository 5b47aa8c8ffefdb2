using Desktop;
using Foundation;

Log.Written += ConsoleLog.Write;
try
{
    Options options = Options.Parse(args);
    Installation.Enter();
    if (options.Script is not null)
    {
        return ScriptRun.Play(options);
    }

    using WindowRun run = WindowRun.Open(options);
    run.Run();

    // Nobody watches while a picture is taken, so the status has to tell.
    return options.Shot is not null && ConsoleLog.HasShownError ? 1 : 0;
}
catch (Exception exception) when (exception is FormatException or IOException or UnauthorizedAccessException or InvalidOperationException)
{
    Console.Error.WriteLine(exception.Message);
    if (args.Length == 0)
    {
        Alert.Show(exception.Message);
    }

    return 1;
}
