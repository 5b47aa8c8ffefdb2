using Desktop;
using Foundation;
using Game.App;

Log.Written += ConsoleLog.Write;
Options? options = null;
string trouble = "GameCantStart";
try
{
    // The stages that the options name lie in the game's own folder.
    bool hasFiles = Installation.Enter();
    options = Options.Parse(args);
    if (!hasFiles)
    {
        Alert.Show("GameFilesMissing", "", options);
        return 1;
    }

    if (options.Script is not null)
    {
        return ScriptRun.Play(options);
    }

    using WindowRun? run = WindowRun.Open(options);
    trouble = "GameStopped";
    run?.Run();

    // Nobody watches while a picture is taken, so the status has to tell.
    return options.Shot is not null && ConsoleLog.HasShownError ? 1 : 0;
}
catch (Exception exception) when (options is not { IsPlayed: true } && exception is FormatException or IOException or UnauthorizedAccessException or InvalidOperationException)
{
    // What was asked for can't be done.
    Console.Error.WriteLine(exception.Message);
    return 1;
}
catch (Exception exception)
{
    Console.Error.WriteLine(exception);
    Alert.Show(trouble, ErrorScreen.InShort(exception), options);
    return 1;
}
