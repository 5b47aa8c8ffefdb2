namespace Engine.Touch;

/// <summary>Where fingers and the back key come from: the devices, or a script.</summary>
public interface IInputSource
{
    /// <summary>Tells what has happened since the last tick, in that order. Called in the tick's input phase.</summary>
    void Send(Touches touches);
}
