using System.Globalization;
using Engine;
using Engine.Device;
using Engine.Loop;
using Engine.Scenes;
using Engine.Scripts;
using Foundation;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.Editor;

namespace Game.App;

/// <summary>
/// The game, played by a script in place of a person. Its clock only knows ticks, so the same script takes
/// the same course on every machine, with or without a window.
/// </summary>
public sealed class ScriptedRun : IDisposable
{
    private readonly Script _script;
    private readonly ErrorWatch _errors;
    private readonly BaseAppLauncher _launcher;
    private readonly JsonLog? _log;
    private readonly string _saveFolder;

    /// <param name="services">With a <see cref="ScriptedClock"/>, workers that run in place, and an input queue for the script's hand.</param>
    public ScriptedRun(ScriptedRunOptions options, Services services, IWindow window)
    {
        _log = options.LogFile is { } file ? new JsonLog(File.Open(file, options.EarlierStarts == 0 ? FileMode.Create : FileMode.Append), services.Clock) : null;
        _saveFolder = options.SaveFolder ?? throw new ArgumentException("A start needs a save folder.", nameof(options));
        _script = new Script(options.Script) { Folder = options.ShotsFolder, Driver = options.Driver };
        _errors = new ErrorWatch(_script);
        Scene = new Scene(services);
        Loop = new MainLoop(Scene) { Input = _script.Tick };
        _launcher = (EditorFeature.TakeOrder(_script) ?? options.Edit) is { } edit ? new EditLauncher(Scene, Loop, edit)
            : (WatchFeature.TakeOrder(_script, options.Seed) ?? options.Watch) is { } order ? new WatchLauncher(Scene, Loop, order)
            : new TamsyAppLaucher(Scene, Loop);
        _launcher.Cloud = CloudLines.Take(_script, options.Cloud, _saveFolder);
        _launcher.Dev = options.Dev || _launcher is EditLauncher;
        _script.RunAhead("dev", _ => _launcher.Dev = true);
        _script.Add("kill", Kill);
        SkinName? edition = options.Edition;
        _script.RunAhead("edition", line => edition = EditionOf(line.Word(1)));

        GameDump.AddTo(Dump, Scene);
        var hand = new InputCommands(_script, Scene, (InputQueue)services.Input);
        _ = new RunCommands(_script, Loop, services.Clock, window, Dump);
        GameCommands.AddTo(_script, onOpen: () => IsByHand = false);
        Features.ForEach(feature => feature.AddTo(_script, hand));
        GlobalVars.Seed = new MyRandom(options.Seed + options.EarlierStarts);
        PrepareSave();
        MadeUpSave.Heed();
        if (options.Gallery is { } page)
        {
            GameGallery.Open(page, Scene, Loop, window, edition, options.Language).ShowBar = false;
        }
        else
        {
            _launcher.Start(_saveFolder, edition, options.Language);
        }
    }

    /// <summary>The game has ended, and what it has booked last can still be read.</summary>
    public event Action? Left;

    public Scene Scene { get; }

    public MainLoop Loop { get; }

    public Dump Dump { get; } = new();

    /// <summary>A player could have come to all that was shown so far: the script has had no "open".</summary>
    public bool IsByHand { get; private set; } = true;

    /// <summary>The script is at its end, or has left the game.</summary>
    public bool Ended => _script.Ended || _launcher.IsQuitting;

    /// <summary>The line that failed, and what was there instead. To be read after the run is disposed of, which can fail too.</summary>
    public string? Failure => _script.Failure
        ?? (!_script.Ended && _script.Next is { } line ? $"{line}: the game has ended before" : null);

    /// <summary>Fails the script at its present line, for what only somebody who watches the run can see.</summary>
    public void Fail(string reason) => _script.Fail(reason);

    public void Dispose()
    {
        _launcher.Quit(Left);
        _errors.Dispose();
        _log?.Dispose();
    }

    private static SkinName EditionOf(string name) =>
        Enum.TryParse(name, out SkinName edition) && edition is >= 0 and < SkinName.Max ? edition : throw new ScriptException($"there is no edition '{name}'");

    private static void Store(string key, string value)
    {
        if (int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole))
        {
            DB.SetInt(key, whole);
        }
        else if (long.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long large))
        {
            DB.SetLong(key, large);
        }
        else if (float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out float part))
        {
            DB.SetFloat(key, part);
        }
        else
        {
            DB.SetString(key, value);
        }
    }

    /// <summary>The tick that begins still takes place, for the store and the cloud too, but no longer reaches the save.</summary>
    private void Kill(ScriptLine line)
    {
        Log.Info("killed");
        _launcher.Kill();
        _script.End();
    }

    /// <summary>Writes "save KEY VALUE" lines into the save before the game reads it.</summary>
    private void PrepareSave()
    {
        List<(string Key, string Value)> values = [];
        _script.RunAhead("save", line => values.Add((line.Word(1), line.Rest[line.Word(1).Length..].Trim())));
        if (values.Count == 0 || _script.Ended)
        {
            return;
        }

        GameClock.Current = Scene.Clock;
        DB.Open(_saveFolder);
        values.ForEach(value => Store(value.Key, value.Value));
        if (values.Exists(value => value.Key == "StageAvailableCount"))
        {
            MadeUpSave.KeepInvitationsAway();
        }

        DB.Close();
    }
}
