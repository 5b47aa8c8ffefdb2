/*
 * Keeps one child process alive across test cases: Run sends a case as a line to its standard
 * input, and Ask reads its output until a marked answer comes. The process starts with the first
 * Run, and anew with the next Run after a crash, because Dispose clears the field. Calls of Run on
 * one Worker must not overlap, since they would read each other's answers.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Game.Tests.SideBySide;

/// <summary>A process that runs <see cref="WorkerProgram"/>. A test that takes it down fails alone: the next gets a new one.</summary>
internal sealed class Worker : IDisposable
{
    private Process? _process;
    private Task<string> _lastWords = Task.FromResult("");

    /// <summary>A theory whose rows can't be told apart beforehand has several outcomes.</summary>
    public async Task<Outcome[]> Run(string serializedCase, string name)
    {
        Process process = _process ??= Start();
        if (await Ask(process, serializedCase) is { } answer)
        {
            return JsonSerializer.Deserialize<Outcome[]>(answer)!;
        }

        // No answer means that the output ended or a pipe broke. ExitCode throws while the process
        // still runs, so its end is awaited first.
        await process.WaitForExitAsync();
        var crash = new Failure(["Crash"], [$"The worker ended with status {process.ExitCode}.\n{await _lastWords}"], [""], [-1]);
        Dispose();
        return [new Outcome(name) { Failure = crash }];
    }

    public void Dispose()
    {
        _process?.Kill();
        _process?.WaitForExit();
        _process?.Dispose();
        _process = null;
    }

    private static async Task<string?> Ask(Process process, string line)
    {
        try
        {
            await process.StandardInput.WriteLineAsync(line);
            while (await process.StandardOutput.ReadLineAsync() is { } said)
            {
                // Text before the mark is dropped, and a line without the mark splits into one
                // part and is passed over.
                if (said.Split(WorkerProgram.AnswerMark, 2) is [_, string answer])
                {
                    return answer;
                }
            }

            return null;
        }
        catch (IOException)
        {
            return null;
        }
    }

    private Process Start()
    {
        Process process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Worker).Assembly.Location])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        // Reading begins at once, because a child whose error pipe fills up would block before it
        // could answer.
        _lastWords = process.StandardError.ReadToEndAsync();
        return process;
    }
}
