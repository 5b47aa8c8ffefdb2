namespace Engine.Device;

/// <summary>What a run can ask of its window.</summary>
public interface IWindow
{
    /// <summary>Every picture is there, and none is blurred while its page is on the way.</summary>
    bool IsSharp { get; }

    void Resize(int pixelWidth, int pixelHeight);

    /// <summary>Hands over the next complete picture.</summary>
    void Shoot(Action<Snapshot> take);
}
