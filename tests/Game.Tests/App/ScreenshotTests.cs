using Engine;
using Engine.Device;
using Engine.Loop;
using Engine.Pictures;
using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.Tests.App;

public sealed class ScreenshotTests : TestGame
{
    [Fact]
    public void TheNextDrawnFrameComesAsAJpegOfItsSize()
    {
        var window = new SlowWindow();
        var scene = new Scene(new Services { Clock = GameClock.Current, Workers = new Workers(inPlace: true), Window = window });
        var loop = new MainLoop(scene);
        byte[]? file = null;
        loop.Routines.Start(scene.Root.AddChild("Camera").Add<GameScreenshot>().Screenshot(bytes => file = bytes));
        loop.Tick();
        loop.Tick();
        Assert.Null(file);

        window.Take!(new Snapshot(30, 20, new byte[30 * 20 * 4]));
        loop.Tick();
        Picture picture = PictureFile.Read("shot", file)!;
        Assert.Equal(("FFD8", 30f, 20f), (Convert.ToHexString(file!, 0, 2), picture.Width, picture.Height));
    }

    private sealed class SlowWindow : IWindow
    {
        public Action<Snapshot>? Take { get; private set; }

        public bool IsSharp => true;

        public void Resize(int pixelWidth, int pixelHeight)
        {
        }

        public void Shoot(Action<Snapshot> take) => Take = take;
    }
}
