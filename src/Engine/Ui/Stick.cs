using Engine.Scenes;

namespace Engine.Ui;

/// <summary>
/// Keeps a widget at a distance from edges of its parent or of the screen. Opposite edges together
/// stretch it; an edge without a distance is free.
/// </summary>
public sealed class Stick : Component
{
    public StickTo To { get; set; }

    public float? Left { get; set; }

    public float? Right { get; set; }

    public float? Top { get; set; }

    public float? Bottom { get; set; }

    public override TickPhase Phase => TickPhase.Layout;
}
