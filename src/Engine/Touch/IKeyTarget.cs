using Engine.Device;

namespace Engine.Touch;

/// <summary>A component that takes what is typed while it has the keyboard.</summary>
public interface IKeyTarget
{
    /// <summary>The back key also does what it would have done without the writing.</summary>
    bool SharesBackKey { get; }

    void OnKeyboard(bool has);

    /// <summary>A key went down or a character was typed.</summary>
    void OnKey(in InputEvent input);
}
