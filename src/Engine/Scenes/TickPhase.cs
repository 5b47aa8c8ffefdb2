namespace Engine.Scenes;

/// <summary>When in a tick a component does its work. Phases run in this order.</summary>
public enum TickPhase
{
    /// <summary>The component never ticks, so it has no start either.</summary>
    None,

    /// <summary>Behaviour of the game and of widgets.</summary>
    Behaviour,

    /// <summary>Tweens and clips.</summary>
    Motion,

    /// <summary>What depends on where others are by now: sizes and places, particles.</summary>
    Layout,
}
