namespace Game.BoardView;

/// <summary>What the effect engines know by name.</summary>
public enum EffectKind
{
    Flight,
    Attachment,
    Particles,
}
