namespace Engine.Device;

/// <summary>What a run can ask of its window.</summary>
public interface IWindow
{
    void Resize(int pixelWidth, int pixelHeight);

    /// <summary>Hands over the next complete picture.</summary>
    void Shoot(Action<Snapshot> take);
}
