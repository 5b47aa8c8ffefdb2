using Desktop;
using Foundation;
using Game.Config;

Log.Written += ConsoleLog.Write;
try
{
    Options options = Options.Parse(args);
    GameEnviroment.Load("content", options.Edition);
    using var program = new WindowRun(options);
    program.Run();
    return 0;
}
catch (FormatException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
