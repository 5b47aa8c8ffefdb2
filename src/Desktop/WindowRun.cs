using Engine;
using Engine.Device;
using Engine.Drawing;
using Engine.Gallery;
using Engine.Loop;
using Engine.Scenes;
using Engine.Sound;
using Engine.Templates;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;

namespace Desktop;

/// <summary>A run in a window, in real time, until the player closes it.</summary>
internal sealed class WindowRun : IDisposable
{
    /// <summary>Only a machine that was asleep takes longer.</summary>
    private static readonly TimeSpan LongestPicture = TimeSpan.FromSeconds(20);

    private readonly Options _options;
    private readonly Window _window;
    private readonly Scene _scene;
    private readonly MainLoop _loop;
    private readonly Renderer _renderer;
    private readonly SoundPlayer _sounds;
    private readonly TamsyAppLaucher? _game;

    public WindowRun(Options options)
    {
        _options = options;
        var pages = new PageTable();
        var screen = new DesignScreen();

        // The window takes its time to open, and the content can be read meanwhile.
        Task<GameContent> content = Task.Run(GameContent.Load);
        _window = new Window("Match 3", screen, pages, options.Size);
        var clock = new SystemClock();
        _sounds = new SoundPlayer(options.OnlyStart ? new SilentSoundDevice() : RaylibSoundDevice.Open(), clock, "build/sound");
        _scene = new Scene(new Services
        {
            Clock = clock,
            Workers = new Workers(inPlace: options.Shot is not null),
            Screen = screen,
            Pages = pages,
            Pictures = content.Result.Pictures,
            Texts = content.Result.Texts,
            Fonts = content.Result.Fonts,
            Sounds = _sounds,
            Input = _window,
        });
        _loop = new MainLoop(_scene);
        _renderer = new Renderer(_scene);
        if (options.Gallery is { } template)
        {
            _scene.Services.Texts.Language = options.Language ?? "English";
            var gallery = new TemplateGallery(_scene, _window, "content", new ComponentTypes(typeof(TamsyAppLaucher).Assembly), Enum.GetNames<Language>())
            {
                ShowBar = options.Shot is null,
            };
            gallery.Open(template);
            _loop.Frame = gallery.Update;
        }
        else
        {
            _game = new TamsyAppLaucher(_scene, _loop);
            _game.Start(options.Save, options.Edition, options.Language);
        }
    }

    public void Run()
    {
        if (_options.Shot is { } file)
        {
            Play((int)(_options.ShotAfter * Ticks.PerSecond));
            _window.Shoot(file);
            _renderer.Compose(1);
            _window.Show(_renderer);
            return;
        }

        Play(1);
        var pace = new Pace(_scene.Clock.RealTime);
        DateTime last = DateTime.UtcNow;
        while (!_window.Closing && _game is not { IsQuitting: true })
        {
            _window.Update();
            DateTime now = DateTime.UtcNow;
            _loop.Paused = _window.Minimised || now - last > LongestPicture;
            last = now;
            Play(pace.TakeDueTicks(_scene.Clock.RealTime));
            _renderer.Compose(pace.Blend);
            _window.Show(_renderer);
            if (_options.OnlyStart)
            {
                Console.WriteLine("shown");
                return;
            }
        }
    }

    public void Dispose()
    {
        _game?.Quit();
        _sounds.Dispose();
        _window.Dispose();
    }

    private void Play(int ticks)
    {
        for (int i = 0; i < ticks; i++)
        {
            _loop.Tick();
        }
    }
}
