using System.Diagnostics;

namespace Tools.Pack;

/// <summary>Runs another program to its end. What it says is told only if it fails.</summary>
internal static class Command
{
    /// <summary>Only what hangs takes that long.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(20);

    public static void Run(ProcessStartInfo start)
    {
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        using Process process = Process.Start(start)!;
        Task<string> said = process.StandardOutput.ReadToEndAsync(), complained = process.StandardError.ReadToEndAsync();
        if (!process.WaitForExit(Patience))
        {
            process.Kill(entireProcessTree: true);
            throw new PackException($"{start.FileName} didn't end.");
        }

        if (process.ExitCode != 0)
        {
            throw new PackException($"{said.Result}{complained.Result}{start.FileName} ended with status {process.ExitCode}.");
        }
    }
}
