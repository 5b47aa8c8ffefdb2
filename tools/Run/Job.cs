using System.Diagnostics;

namespace Run;

/// <summary>A program that works for this one. What it says is kept, and told only if it fails.</summary>
internal sealed class Job : IDisposable
{
    private readonly Process _process;
    private readonly List<string> _said = [];
    private Step? _step;

    public Job(string program, IEnumerable<string> arguments, string folder = "")
    {
        _process = Process.Start(new ProcessStartInfo(program, arguments)
        {
            WorkingDirectory = folder,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        _process.OutputDataReceived += Hear;
        _process.ErrorDataReceived += Hear;
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }

    /// <summary>Tells its exit code.</summary>
    /// <param name="parts">How many there are to do, if that is known before it is told.</param>
    public int Wait(string step, int parts = 0)
    {
        using (_step = new Step(step, parts))
        {
            _process.WaitForExit();
            if (_process.ExitCode == 0)
            {
                _step.Complete();
            }
        }

        if (_process.ExitCode != 0)
        {
            Trouble.Tell(_said);
        }

        return _process.ExitCode;
    }

    /// <summary>Nobody has waited for it, so nobody needs it any more.</summary>
    public void Dispose()
    {
        if (!_process.HasExited)
        {
            _process.Kill(entireProcessTree: true);
        }

        _process.Dispose();
    }

    private void Hear(object sender, DataReceivedEventArgs said)
    {
        lock (_said)
        {
            if (said.Data is { } line && _step?.Hears(line) != true)
            {
                _said.Add(line);
            }
        }
    }
}
