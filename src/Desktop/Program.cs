using Desktop;
using Foundation;

Log.Written += ConsoleLog.Write;
try
{
    using var program = new WindowRun(Options.Parse(args));
    program.Run();
    return 0;
}
catch (FormatException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
