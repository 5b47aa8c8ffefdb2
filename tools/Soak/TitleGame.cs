using Engine;
using Engine.Fonts;
using Engine.Loop;
using Engine.Pictures;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Config;

namespace Tools.Soak;

/// <summary>The whole game without a window, for a player who stays at the title. Its clock is back at the same moment at each start.</summary>
internal sealed class TitleGame : IDisposable
{
    private static readonly PictureTable Pictures = PictureTable.Load("build/art");
    private static readonly FontTable Fonts = FontTable.Load("content/fonts.txt", "build/fonts");

    private readonly MainLoop _loop;
    private readonly TamsyAppLaucher _launcher;

    public TitleGame(string folder)
    {
        ConfigFiles.ContentFolder = "content";
        var scene = new Scene(new Services
        {
            Clock = new ScriptedClock(),
            Workers = new Workers(inPlace: true),
            Pictures = Pictures,
            Fonts = Fonts,
            Texts = Texts.Load("content/Texts"),
        });
        _loop = new MainLoop(scene);
        _launcher = new TamsyAppLaucher(scene, _loop);
        _launcher.Start(folder);
    }

    public static void MakeSave(string folder)
    {
        DB.Open(folder);
        DB.SetInt("StageAvailableCount", 2);
        DB.Close();
    }

    /// <summary>Ends before the first tick of the loaded game.</summary>
    /// <exception cref="InvalidDataException">It never gets that far.</exception>
    public void Load()
    {
        for (int left = Ticks.FromSeconds(30); !Match3Application.Singleton.LoadingFinished; left--)
        {
            Play(left > 0 ? 1 : throw new InvalidDataException("The game doesn't start"));
        }
    }

    public void Play(int ticks)
    {
        for (; ticks > 0; ticks--)
        {
            _loop.Tick();
        }
    }

    public void Dispose() => _launcher.Quit();
}
