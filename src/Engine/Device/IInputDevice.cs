namespace Engine.Device;

/// <summary>Mouse, keyboard and clipboard. A window has one; tests and scripts bring their own.</summary>
public interface IInputDevice
{
    /// <summary>Empty when it holds no text.</summary>
    string Clipboard { get; set; }

    /// <summary>Appends what happened since the last call, in order. Asked once a tick.</summary>
    void Read(List<InputEvent> into);
}
