using Engine.Ui;

namespace Engine.Device;

/// <summary>The window of a run without one: it has a size, and nobody sees its pictures.</summary>
public sealed class NoWindow(DesignScreen screen) : IWindow
{
    public bool IsSharp => true;

    public void Resize(int pixelWidth, int pixelHeight) => screen.Resize(pixelWidth, pixelHeight);

    public void Shoot(Action<Snapshot> take)
    {
    }
}
