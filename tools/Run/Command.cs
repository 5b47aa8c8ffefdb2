using System.Diagnostics;

namespace Run;

/// <summary>Starts other programs and waits for them; their output is ours.</summary>
internal static class Command
{
    public static int Dotnet(params string[] arguments) => Start("dotnet", arguments);

    public static int Start(string program, params string[] arguments)
    {
        using Process process = Process.Start(program, arguments);
        process.WaitForExit();
        return process.ExitCode;
    }
}
