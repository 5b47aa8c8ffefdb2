using Engine;
using Engine.Cameras;
using Engine.Device;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Loop;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Templates;
using Engine.Text;
using Engine.Ui;
using Foundation;

namespace Desktop;

/// <summary>A run in a window, in real time, until the player closes it.</summary>
internal sealed class WindowRun : IDisposable
{
    private readonly Options _options;
    private readonly Window _window;
    private readonly Scene _scene;
    private readonly MainLoop _loop;
    private readonly Renderer _renderer;

    public WindowRun(Options options)
    {
        _options = options;
        var pages = new PageTable();
        var screen = new DesignScreen();

        // The window takes its time to open, and all of this can be read meanwhile.
        Task<PictureTable> pictures = Task.Run(() => PictureTable.Load("build/art"));
        Task<FontTable> fonts = Task.Run(() => FontTable.Load("content/fonts.txt", "build/fonts"));
        Task<Texts> texts = Task.Run(() => Texts.Load("content/Texts"));
        _window = new Window("Match 3", screen, pages, options.Size);
        _scene = new Scene(new Services
        {
            Clock = new SystemClock(),
            Workers = new Workers(inPlace: options.Shot is not null),
            Screen = screen,
            Pages = pages,
            Pictures = pictures.Result,
            Texts = texts.Result,
            Fonts = fonts.Result,
            Input = _window,
        });
        _scene.Services.Texts.Language = options.Language ?? "English";
        _loop = new MainLoop(_scene);
        _renderer = new Renderer(_scene);
        Open(options.Gallery ?? "Gallery/Title");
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
        while (!_window.Closing)
        {
            _window.Update();
            _loop.Paused = _window.Minimised;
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

    public void Dispose() => _window.Dispose();

    private void Play(int ticks)
    {
        for (int i = 0; i < ticks; i++)
        {
            _loop.Tick();
        }
    }

    private void Open(string template)
    {
        Node root = _scene.Create("Gallery");
        root.Add<Camera>();
        UiRoot interfaceRoot = root.Add<UiRoot>();
        var templates = new TemplateStore("content/Templates", new ComponentTypes());
        templates.Create(template, interfaceRoot.Anchor(Pivot.Center));
    }
}
