using Engine.Scenes;

namespace Game.BoardView;

/// <summary>One step in the chain of a <see cref="ReplayTweener"/>.</summary>
public sealed class ReplayLink
{
    /// <summary>Is shown, and replayed by its own <see cref="ReplayTweener"/>.</summary>
    public Node? Anim { get; set; }

    /// <summary>Seconds after the step before. One that would come at 0 counts as done.</summary>
    public float Duration { get; set; }
}
