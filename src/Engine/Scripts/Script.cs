using System.Collections;
using System.Globalization;
using Foundation;

namespace Engine.Scripts;

/// <summary>
/// Plays a program from a text: one command a line, "#" at the beginning of a word starts a comment. A
/// command is a routine that takes as many ticks as it needs; what can't be done ends the script and names
/// the line.
/// </summary>
public sealed class Script
{
    private const double LongestWait = 24 * 60 * 60;

    private readonly Dictionary<string, Func<ScriptLine, IEnumerator?>> _commands = [];
    private readonly List<ScriptLine> _lines = [];
    private int _number;
    private int _next;
    private ScriptLine? _current;
    private IEnumerator? _running;

    public Script(string content)
    {
        foreach (string line in content.Split('\n'))
        {
            Append(line);
        }
    }

    /// <summary>Where its pictures and dumps go.</summary>
    public string Folder { get; init; } = ".";

    /// <summary>Is asked for a further line each time that all are done, until it has none.</summary>
    public Func<string?>? Driver { get; init; }

    public bool Ended { get; private set; }

    /// <summary>The command that comes next, unless the present one is the last.</summary>
    public ScriptLine? Next => _next < _lines.Count ? _lines[_next] : null;

    /// <summary>Names the failing line and what was there instead; nothing when all went well.</summary>
    public string? Failure { get; private set; }

    /// <summary>Adds a command that is done at once.</summary>
    public void Add(string command, Action<ScriptLine> run) => Add(command, line =>
    {
        run(line);
        return null;
    });

    /// <summary>Adds a command that goes on each tick until its routine ends.</summary>
    /// <param name="command">One word, or two where several share the first. Two words come before one.</param>
    public void Add(string command, Func<ScriptLine, IEnumerator?> run) => _commands.Add(command, run);

    /// <summary>Carries out now all lines of a command that prepares the run, wherever they stand.</summary>
    public void RunAhead(string command, Action<ScriptLine> run)
    {
        foreach (ScriptLine line in _lines.Where(line => line.Command == command))
        {
            _current = line;
            try
            {
                run(line);
            }
            catch (ScriptException exception)
            {
                Fail(exception.Message);
            }
        }

        _current = null;
        _lines.RemoveAll(line => line.Command == command);
    }

    /// <summary>Goes on with the script; called at the start of each tick.</summary>
    public void Tick()
    {
        try
        {
            while (!Ended && Advance())
            {
            }
        }
        catch (Exception exception)
        {
            Fail(exception.Message);
            if (exception is not ScriptException)
            {
                Log.Error("script command failed", exception);
            }
        }
    }

    /// <summary>Ends the script at its present line. The first reason stays: later ones mostly follow from it.</summary>
    public void Fail(string reason)
    {
        Failure ??= $"{_current?.ToString() ?? "before the first line"}: {reason.ReplaceLineEndings(" ")}";
        Ended = true;
    }

    public void End() => Ended = true;

    /// <summary>The path for a file that a command writes.</summary>
    public string FileFor(string name)
    {
        if (name.Length == 0 || name != Path.GetFileName(name))
        {
            throw new ScriptException($"'{name}' is no plain file name");
        }

        Directory.CreateDirectory(Folder);
        return Path.Combine(Folder, name);
    }

    public static double Number(string word) =>
        double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && double.IsFinite(number)
            ? number
            : throw new ScriptException($"'{word}' is no number");

    /// <summary>A time that a script can sit through.</summary>
    public static double Seconds(string word) => Number(word) is >= 0 and <= LongestWait and double seconds
        ? seconds
        : throw new ScriptException($"'{word}' is no time between 0 and {LongestWait} seconds");

    private static string WithoutComment(string line)
    {
        for (int i = line.IndexOf('#'); i >= 0; i = line.IndexOf('#', i + 1))
        {
            if (i == 0 || char.IsWhiteSpace(line[i - 1]))
            {
                line = line[..i];
                break;
            }
        }

        return line.Trim();
    }

    private void Append(string line)
    {
        _number++;
        if (WithoutComment(line) is { Length: > 0 } text)
        {
            _lines.Add(new ScriptLine(_number, text));
        }
    }

    /// <summary>False when the rest has to wait for the next tick.</summary>
    private bool Advance()
    {
        if (_running is not null)
        {
            if (_running.MoveNext())
            {
                return false;
            }

            _running = null;
        }

        while (_next == _lines.Count && Driver?.Invoke() is { } line)
        {
            Append(line);
        }

        if (_next == _lines.Count)
        {
            Ended = true;
            return false;
        }

        _current = _lines[_next++];
        _running = Find(_current)(_current);
        return true;
    }

    private Func<ScriptLine, IEnumerator?> Find(ScriptLine line)
    {
        string twoWords = string.Join(' ', line.Words.Take(2));
        if (_commands.TryGetValue(twoWords, out Func<ScriptLine, IEnumerator?>? run) || _commands.TryGetValue(line.Command, out run))
        {
            return run;
        }

        string related = string.Join(", ", _commands.Keys.Where(command => command.StartsWith($"{line.Command} ", StringComparison.Ordinal)));
        throw new ScriptException(related.Length == 0 ? $"there is no command '{line.Command}'" : $"there is no command '{twoWords}'; there are {related}");
    }
}
