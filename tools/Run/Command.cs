using System.Diagnostics;

namespace Run;

/// <summary>Starts other programs and waits for them; their output is ours.</summary>
internal static class Command
{
    public static int Dotnet(params string[] arguments) => Start("dotnet", arguments);

    /// <summary>Whether it went well. What it says is shown only if not, and as an error.</summary>
    public static bool DotnetQuietly(params string[] arguments)
    {
        using Process process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        string said = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0)
        {
            // The compiler says each error twice.
            Console.Error.WriteLine(string.Join('\n', said.Split('\n').Distinct()));
        }

        return process.ExitCode == 0;
    }

    public static int Start(string program, params string[] arguments)
    {
        using Process process = Process.Start(program, arguments);
        process.WaitForExit();
        return process.ExitCode;
    }
}
