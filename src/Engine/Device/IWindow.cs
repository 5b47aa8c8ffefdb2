namespace Engine.Device;

/// <summary>What a run can ask of its window.</summary>
public interface IWindow
{
    void Resize(int pixelWidth, int pixelHeight);

    /// <summary>Writes the next complete picture to a PNG file.</summary>
    void Shoot(string file);
}
