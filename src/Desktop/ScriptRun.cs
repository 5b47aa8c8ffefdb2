using Engine;
using Engine.Device;
using Engine.Drawing;
using Engine.Sound;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;

namespace Desktop;

/// <summary>A run that a script plays: in a window to be looked at, or without one.</summary>
internal static class ScriptRun
{
    private static readonly (int Width, int Height) Size = (640, 1136);

    /// <summary>Nobody looks at a virtual screen, where drawing each tick would take most of the time.</summary>
    private static readonly bool IsWatched = Environment.GetEnvironmentVariable("VIRTUAL_SCREEN") is null;

    /// <summary>The exit status. What went wrong is the last thing that is said.</summary>
    public static int Play(Options options)
    {
        ScriptedRunOptions asked = Read(options);
        string? failure;
        (int width, int height) = options.Size ?? Size;
        var screen = new DesignScreen(width, height);
        var pages = new PageTable();
        using (Window? window = options.Headless ? null : new Window(screen, pages) { IsWatched = IsWatched })
        {
            window?.Open((width, height));
            failure = ScriptedStarts.Play(asked, options.Clock ?? ScriptedClock.DefaultStart, (start, clock) => PlayOneStart(start, CreateServices(clock, screen, pages, window, options.Sound), window));
        }

        if (failure is not null)
        {
            Console.Error.WriteLine(failure);
            return 1;
        }

        return 0;
    }

    private static ScriptedRunOptions Read(Options options) => new()
    {
        Script = File.ReadAllText(options.Script!),
        Gallery = options.Gallery,
        SaveFolder = options.Save,
        Cloud = options.Cloud,
        Seed = options.Seed ?? Options.UsualSeed,
        Watch = options.WatchOrder,
        Dev = options.Dev,
        Edit = options.Edit,
        Edition = options.Edition,
        Language = options.Language,
        LogFile = options.Log,
        ShotsFolder = options.Shots,
    };

    private static Services CreateServices(Clock clock, DesignScreen screen, PageTable pages, Window? window, string? sound)
    {
        GameContent content = GameContent.Load();
        return new Services
        {
            Clock = clock,
            Workers = new Workers(inPlace: true),
            Screen = screen,
            Window = window,
            Pages = pages,
            Pictures = content.Pictures,
            Texts = content.Texts,
            Fonts = content.Fonts,
            Sounds = new SoundPlayer(sound is null ? new SilentSoundDevice() : new SoundRecorder(clock, sound), clock, "build/sound"),
        };
    }

    private static string? PlayOneStart(ScriptedRunOptions start, Services services, Window? window)
    {
        var run = new ScriptedRun(start, services, (IWindow?)window ?? new NoWindow(services.Screen));
        using (services.Sounds)
        using (run)
        {
            window?.Title = GameEnviroment.Instance.CurSkin.ToString();
            Play(run, window);
        }

        return run.Ended ? run.Failure : "The window was closed before the script was at its end.";
    }

    private static void Play(ScriptedRun run, Window? window)
    {
        var renderer = new Renderer(run.Scene);
        while (!run.Ended && window is not { Closing: true })
        {
            run.Loop.Tick();
            if (IsWatched)
            {
                window?.Update();
            }

            if (window is not null && (IsWatched || window.ShotIsDue))
            {
                renderer.Compose(1);
                window.Show(renderer);
            }
        }
    }
}
