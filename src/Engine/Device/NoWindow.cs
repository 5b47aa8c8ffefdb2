using Engine.Ui;
using Foundation;

namespace Engine.Device;

/// <summary>The window of a run without one: it has a size, and its pictures are only mentioned.</summary>
public sealed class NoWindow(DesignScreen screen) : IWindow
{
    public void Resize(int pixelWidth, int pixelHeight) => screen.Resize(pixelWidth, pixelHeight);

    public void Shoot(string file) => Log.Info("shot", ("file", Path.GetFileName(file)));
}
