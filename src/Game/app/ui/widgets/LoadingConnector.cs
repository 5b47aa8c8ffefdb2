using Engine.Scenes;
using Engine.Ui;

namespace Game.App;

/// <summary>Stands in for a part of a window while its content is on the way; shows one to three moving dots.</summary>
public sealed class LoadingConnector : Component
{
    private static readonly string[] Dots = ["", ". ", ". . ", ". . . "];

    public Label? loadingLabel { get; set; }

    /// <summary>What it stands in for.</summary>
    public Node? transfromToLoad { get; set; }

    /// <summary>Seconds from one dot to the next.</summary>
    public float loadingTextAnimInterval { get; set; } = 0.5f;

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnTick() =>
        loadingLabel?.Write(Dots[(int)(Scene.Clock.TickTime / loadingTextAnimInterval) % Dots.Length]);
}
