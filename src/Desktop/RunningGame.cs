using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// The one game that a person plays on a save. Whoever starts it again wants to see it: the second start leaves a file,
/// and the first, which looks for one, comes to the front.
/// </summary>
internal sealed partial class RunningGame : IDisposable
{
    private const uint Anybody = uint.MaxValue;

    /// <summary>In milliseconds. A game that is alive answers sooner, even on a busy machine.</summary>
    private const int Patience = 5000;

    private const int Pause = 50;

    /// <summary>Seconds until the first looks again.</summary>
    private const double LookPause = 0.25;

    private readonly string _place;
    private readonly string _call;
    private FileStream? _claim;
    private double _nextLook;

    private RunningGame(string saveFolder)
    {
        _place = Path.Combine(saveFolder, "running");
        _call = Path.Combine(saveFolder, "called");
    }

    /// <summary>Null when another game has this save and has come to the front, so that this start is over.</summary>
    public static RunningGame? Begin(string saveFolder)
    {
        var game = new RunningGame(saveFolder);
        if (game.Claim() || !game.Call())
        {
            return game;
        }

        for (int left = Patience; left > 0; left -= Pause)
        {
            Thread.Sleep(Pause);
            if (!File.Exists(game._call))
            {
                return null;
            }

            if (game.Claim())
            {
                // The other was just ending.
                break;
            }
        }

        Try(() => File.Delete(game._call));
        return game;
    }

    /// <summary>A second start has called since this was last asked.</summary>
    /// <param name="now">Seconds.</param>
    public bool IsCalled(double now)
    {
        if (_claim is null || now < _nextLook)
        {
            return false;
        }

        _nextLook = now + LookPause;
        return File.Exists(_call) && Try(() => File.Delete(_call));
    }

    public void Dispose() => _claim?.Dispose();

    private static bool Try(Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    private bool Claim() => Try(() =>
    {
        Directory.CreateDirectory(Path.GetDirectoryName(_place)!);
        _claim = new FileStream(_place, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
    });

    private bool Call()
    {
        if (OperatingSystem.IsWindows())
        {
            // Only the program that was started last may bring a window to the front, or let others do so.
            _ = AllowSetForegroundWindow(Anybody);
        }

        return File.Exists(_place) && Try(() => File.WriteAllText(_call, ""));
    }

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(uint process);
}
