namespace Engine.Device;

/// <summary>Keeps what was done until a tick asks for it, however many pictures are drawn in between.</summary>
public class InputQueue : IInputDevice
{
    private readonly List<InputEvent> _waiting = [];

    public virtual string Clipboard { get; set; } = "";

    /// <summary>Something was done that no tick has asked for yet.</summary>
    public bool IsWaiting => _waiting.Count > 0;

    public void Add(in InputEvent input) => _waiting.Add(input);

    public void Read(List<InputEvent> into)
    {
        into.AddRange(_waiting);
        _waiting.Clear();
    }
}
