using System.Collections;
using Engine.Device;
using Engine.Loop;
using Foundation;

namespace Engine.Scripts;

/// <summary>What a script does to the run itself: time, the window's size, pictures, dumps and what it expects of them.</summary>
public sealed class RunCommands
{
    private const int FilmPictures = 12;
    private const int SheetColumns = 5;
    private const float SheetScale = 0.6f;

    private readonly Script _script;
    private readonly MainLoop _loop;
    private readonly Clock _clock;
    private readonly IWindow _window;
    private readonly Dump _dump;
    private PictureSheet? _sheet;

    public RunCommands(Script script, MainLoop loop, Clock clock, IWindow window, Dump dump)
    {
        _script = script;
        _loop = loop;
        _clock = clock;
        _window = window;
        _dump = dump;
        script.Add("wait", line => Wait(Script.Seconds(line.Word(1))));
        script.Add("size", Resize);
        script.Add("pause", _ => _loop.Paused = true);
        script.Add("resume", _ => _loop.Paused = false);
        script.Add("clock", line => MoveCalendar(line.Word(1)));
        script.Add("shot", Shoot);
        script.Add("film", Film);
        script.Add("sheet", BeginSheet);
        script.Add("tile", Tile);
        script.Add("dump", line => _dump.Save(_script.FileFor(line.Rest)));
        script.Add("expect", Expect);
        script.Add("quit", _ => script.End());
    }

    private static IEnumerator Wait(double seconds)
    {
        for (int left = Ticks.FromSeconds(seconds); left > 0; left--)
        {
            yield return null;
        }
    }

    private static double SecondsOf(string span)
    {
        if (span is not ['+' or '-', >= '0' and <= '9', .., char unit])
        {
            throw new ScriptException($"'{span}' should look like +90s, +3h or -2d");
        }

        return Script.Number(span[..^1]) * unit switch
        {
            's' => 1,
            'm' => TimeSpan.SecondsPerMinute,
            'h' => TimeSpan.SecondsPerHour,
            'd' => TimeSpan.SecondsPerDay,
            _ => throw new ScriptException($"'{span}' should end in s, m, h or d"),
        };
    }

    private void MoveCalendar(string span)
    {
        double seconds = SecondsOf(span);
        double year = _clock.Utc.Year + (seconds / TimeSpan.SecondsPerDay / 365);
        if (year is < ScriptedClock.FirstYear or > ScriptedClock.LastYear)
        {
            throw new ScriptException($"the calendar only goes from {ScriptedClock.FirstYear} to {ScriptedClock.LastYear}");
        }

        _clock.MoveCalendar(TimeSpan.FromSeconds(seconds));
    }

    /// <summary>Windows take a tick to lay themselves out anew, so the script waits for it.</summary>
    private IEnumerator Resize(ScriptLine line)
    {
        (int width, int height) = WindowSize.Parse(line.Word(1), problem => new ScriptException(problem));
        _window.Resize(width, height);
        yield return null;
    }

    /// <summary>The picture is taken after the tick, so the script waits for it.</summary>
    private IEnumerator Shoot(ScriptLine line)
    {
        string file = _script.FileFor(line.Rest);
        _window.Shoot(picture => picture.Save(file));
        Log.Info("shot", ("file", line.Rest));
        yield return null;
    }

    private void BeginSheet(ScriptLine line) => _sheet = new PictureSheet(_script.FileFor(line.Word(1)), (int)Script.Number(line.Word(2)), SheetColumns, SheetScale);

    private IEnumerator Tile(ScriptLine line)
    {
        _window.Shoot((_sheet ?? throw new ScriptException("no sheet was begun")).Add);
        yield return null;
    }

    /// <summary>No two pictures show the same tick, so the shortest film takes twelve.</summary>
    private IEnumerator Film(ScriptLine line)
    {
        var sheet = new PictureSheet(_script.FileFor(line.Word(1)), FilmPictures);
        double seconds = Script.Seconds(line.Word(2));
        if (seconds == 0)
        {
            throw new ScriptException("a film needs some time");
        }

        Log.Info("film", ("file", line.Word(1)));
        int ticks = Math.Max(FilmPictures, Ticks.FromSeconds(seconds));
        for (int tick = 0, taken = 0; tick < ticks; tick++)
        {
            if (tick == taken * (ticks - 1) / (FilmPictures - 1))
            {
                _window.Shoot(sheet.Add);
                taken++;
            }

            yield return null;
        }
    }

    private void Expect(ScriptLine line)
    {
        string path = line.Word(1);
        string expected = line.Rest[path.Length..].Trim();
        string found = _dump.Read(path);
        if (found != expected)
        {
            throw new ScriptException($"it is {found}");
        }
    }
}
