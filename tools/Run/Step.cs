using System.Diagnostics;

namespace Run;

/// <summary>
/// A piece of work that someone waits for. It has one line on the error output: a bar that moves where a person
/// watches, and only its name where lines are kept. What is done at once has none.
/// </summary>
internal sealed class Step : IDisposable
{
    private const int Length = 24;

    private static readonly TimeSpan AtOnce = TimeSpan.FromSeconds(1.5), Pause = TimeSpan.FromMilliseconds(100);

    /// <summary>That of the command: its script has become this program.</summary>
    private static readonly DateTime Start = Process.GetCurrentProcess().StartTime;

    private static readonly (char Done, char Open) Ink = CanShow("█░") ? ('█', '░') : ('#', '.');

    private static bool _anyShown;

    private readonly long _begun = Stopwatch.GetTimestamp();
    private readonly string _name;
    private readonly Timer _timer;
    private int _done, _all;
    private string _shown = "";
    private bool _hasEnded;

    public Step(string name, int parts)
    {
        _name = name;
        _all = parts;
        _timer = new Timer(_ => Draw(), null, Pause, Pause);
    }

    private static string Clock => (DateTime.Now - Start).ToString(@"m\:ss");

    private static bool IsWatched => !Console.IsErrorRedirected;

    private string Bar
    {
        get
        {
            char[] bar = new char[Length];
            Array.Fill(bar, Ink.Open);
            if (_all > 0)
            {
                Array.Fill(bar, Ink.Done, 0, Length * _done / _all);
            }
            else
            {
                bar[(int)(Stopwatch.GetElapsedTime(_begun) / Pause) % Length] = Ink.Done;
            }

            return new string(bar);
        }
    }

    /// <summary>After the last step, if there was anything to wait for.</summary>
    public static void TellTime()
    {
        if (_anyShown)
        {
            Console.Error.WriteLine($"Ready after {Clock} minutes.");
        }
    }

    /// <summary>Whether a program's line tells how far it is: "812 of 1886", or a file that the compiler has made.</summary>
    public bool Hears(string line)
    {
        if (line.Split(" of ") is [string done, string all] && int.TryParse(done, out int count) && int.TryParse(all, out int parts))
        {
            _done = Math.Max(_done, count);
            _all = parts;
            return true;
        }

        bool isMade = line.Contains(" -> ", StringComparison.Ordinal);
        _done = Math.Min(_done + (isMade ? 1 : 0), _all);
        return isMade;
    }

    public void Complete() => _done = _all = Math.Max(_all, 1);

    public void Dispose()
    {
        _timer.Dispose();
        Draw();
        lock (_timer)
        {
            _hasEnded = true;
            if (_shown.Length > 0 && IsWatched)
            {
                Console.Error.WriteLine();
            }
        }
    }

    private static bool CanShow(string text) => Console.OutputEncoding.GetString(Console.OutputEncoding.GetBytes(text)) == text;

    private void Draw()
    {
        lock (_timer)
        {
            if (_hasEnded || (_shown.Length == 0 && Stopwatch.GetElapsedTime(_begun) < AtOnce))
            {
                return;
            }

            string count = _all > 1 ? $"{_done:N0} of {_all:N0}" : "";
            string line = IsWatched ? $"\r{_name,-26}{Bar} {Clock,5}  {count}" : _name + Environment.NewLine;
            if (line != _shown)
            {
                Console.Error.Write(line);
                _shown = line;
                _anyShown = true;
            }
        }
    }
}
