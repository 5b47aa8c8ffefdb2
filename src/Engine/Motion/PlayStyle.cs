namespace Engine.Motion;

/// <summary>What a tween or clip does when it has come to its end.</summary>
public enum PlayStyle
{
    Once,
    Loop,
    PingPong,
}
