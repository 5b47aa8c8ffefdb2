using Engine.Drawing;
using Foundation;
using Game.App;

namespace Tools.Soak;

/// <summary>One game under all the watches: played by a monkey, or again from the script that it has left.</summary>
public sealed class MonkeyRun : IDisposable
{
    private const int TicksBetweenPictures = 40;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("monkey");
    private readonly RewardWatch _rewards = new();
    private readonly LogListener _log;
    private readonly Outing _outing;

    /// <summary>How many lines there were when the way home began, while it lasts.</summary>
    private int? _linesBeforeHome;

    private Renderer? _renderer;
    private int _ticks;

    /// <param name="logFile">Receives the log.</param>
    public MonkeyRun(Outing outing, string? logFile = null)
    {
        _outing = outing;
        outing.Save?.CopyTo(_folder.FullName);
        var options = new ScriptedRunOptions { Script = "", SaveFolder = _folder.FullName, Edition = outing.Edition, Language = outing.Language, LogFile = logFile };
        Game = new DrivenGame(options, ScriptedClock.DefaultStart);
        var counting = new CoverageWatch(Coverage);
        _log = new LogListener(entry =>
        {
            _rewards.Hear(entry);
            counting.Hear(entry);
        });
        Game.Ticked += () =>
        {
            _ticks++;
            counting.Look();
            DrawNowAndThen();
            if ((_rewards.FindFault(Game.Run.Dump) ?? CountWatch.FindFault(Game.Run)) is { } fault)
            {
                Game.Run.Fail(fault);
            }
        };
    }

    public DrivenGame Game { get; }

    public Coverage Coverage { get; } = new();

    /// <summary>What replays it. The search for a way out of a dead end isn't part of it: each replay ends with one.</summary>
    public string[] Script { get; private set; } = [];

    /// <returns>The failure, if any.</returns>
    public string? Play(TimeSpan time)
    {
        var monkey = new Monkey(new Random(_outing.SeedOfMonkey), Game.Books);
        int ticks = Ticks.FromSeconds(time.TotalSeconds);
        string? failure = null;
        while (failure is null && _ticks < ticks)
        {
            Coverage.Add(Coverage.Starts, "begun");
            failure = Game.Start(Lines(), Game.Starts == 0 ? [.. _outing.EachStart, .. _outing.FirstStart] : _outing.EachStart);
        }

        Script = [.. Game.Transcript.Take(failure?.Contains(WayHome.DeadEnd) == true ? _linesBeforeHome!.Value : int.MaxValue)];
        return failure;

        // The scene is only there when the first line is asked for.
        IEnumerable<string> Lines()
        {
            foreach (string line in monkey.Live(new Eyes(Game.Run.Scene), Game.Starts > 1, GoHome).TakeWhile(_ => _ticks < ticks).Concat(GoHome()))
            {
                yield return line;
            }
        }
    }

    /// <returns>The failure, if any.</returns>
    public string? Replay(string[] script)
    {
        Script = script;
        int end = Array.IndexOf(script, ScriptedStarts.Restart);
        for (; end >= 0; script = script[(end + 1)..], end = Array.IndexOf(script, ScriptedStarts.Restart))
        {
            if (Game.Start([], script[..end]) is { } failure)
            {
                return failure;
            }
        }

        return Game.Start(GoHome(), script);
    }

    public void Dispose()
    {
        _log.Dispose();
        _folder.Delete(recursive: true);
    }

    /// <summary>Nobody sees it, but a picture or a letter that is missing is only found by drawing.</summary>
    private void DrawNowAndThen()
    {
        if (Game.Run.Scene.Clock.Tick % TicksBetweenPictures == 0)
        {
            _renderer = _renderer?.Scene == Game.Run.Scene ? _renderer : new Renderer(Game.Run.Scene);
            Guard.Run("drawing", () => _renderer.Compose(0.5f));
        }
    }

    private IEnumerable<string> GoHome()
    {
        _linesBeforeHome = Game.Transcript.Count;
        Coverage.Add(Coverage.Starts, "ways home");
        foreach (string line in new WayHome(new Eyes(Game.Run.Scene)).Walk(Game.Run.Fail))
        {
            yield return line;
        }
    }
}
