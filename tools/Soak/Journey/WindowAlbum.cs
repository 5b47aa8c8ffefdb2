using Engine.Device;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Scripts;
using Foundation;
using Game.App;

namespace Tools.Soak;

/// <summary>A picture of each window as a driven game first shows it. Only those frames are drawn, and the game doesn't notice.</summary>
internal sealed class WindowAlbum : IDisposable
{
    private const int Columns = 5;
    private const int OnASheet = 10;
    private const float Scale = 0.6f;

    /// <summary>An early picture for what is soon gone, and in its place a later one of what has come to rest.</summary>
    private static readonly int[] Moments = [Ticks.FromSeconds(0.3), Ticks.FromSeconds(2.2)];

    private readonly DrivenGame _game;
    private readonly string _folder;
    private readonly OrderedDictionary<string, Snapshot> _pictures = [];
    private readonly Dictionary<string, int> _ticksShown = [];
    private (Scene Scene, Window Window, Renderer Renderer)? _camera;

    public WindowAlbum(DrivenGame game, string folder)
    {
        _game = game;
        _folder = Directory.CreateDirectory(folder).FullName;
        game.Ticked += Look;
    }

    /// <summary>Writes each picture under its number and name, and all of them in that order on sheets.</summary>
    public void LaySheets()
    {
        foreach ((int index, (string window, Snapshot picture)) in _pictures.Index())
        {
            picture.Save(Path.Combine(_folder, $"{index + 1:00}-{window}.png"));
        }

        foreach ((int index, Snapshot[] pictures) in _pictures.Values.Chunk(OnASheet).Index())
        {
            var sheet = new PictureSheet(Path.Combine(_folder, $"sheet-{index + 1}.png"), pictures.Length, Columns, Scale);
            Array.ForEach(pictures, sheet.Add);
        }
    }

    public void Dispose() => _camera?.Window.Dispose();

    private void Look()
    {
        if (!GlobalVars.InitFinished)
        {
            return;
        }

        foreach (UIWindow window in UIWindowManager.Singleton.Windows)
        {
            string name = window.prefabName;
            if (window is not { uiWindowState: UIWindowStateEnum.Show, Visible: true } || (GlobalVars.IsLoading && window is not UILoading))
            {
                _ticksShown[name] = _pictures.ContainsKey(name) ? Moments[^1] : 0;
                continue;
            }

            int shown = _ticksShown.GetValueOrDefault(name) + 1;
            _ticksShown[name] = shown;
            if (Moments.Contains(shown))
            {
                Shoot(picture => _pictures[name] = picture);
            }
        }
    }

    /// <summary>Each start of the game has pages of its own, and so gets its own window.</summary>
    private void Shoot(Action<Snapshot> take)
    {
        Scene scene = _game.Run.Scene;
        if (_camera?.Scene != scene)
        {
            _camera?.Window.Dispose();
            _camera = (scene, new Window(scene.Services.Screen, scene.Services.Pages), new Renderer(scene));
            _camera.Value.Window.Open(((int)scene.Services.Screen.Size.X, (int)scene.Services.Screen.Size.Y));
        }

        (_, Window window, Renderer renderer) = _camera.Value;
        window.Shoot(take);
        renderer.Compose(1);
        window.Show(renderer);
    }
}
