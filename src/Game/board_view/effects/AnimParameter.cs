using System.Numerics;
using Engine.Drawing;

namespace Game.BoardView;

/// <summary>The wish for a flight or an attachment. What is left at zero is taken from the curve or attachment that it names.</summary>
public sealed record AnimParameter
{
    public EffectSprite spriteAtlast { get; init; }

    /// <summary>An attachment moves <see cref="imgName"/> instead of a copy of its target.</summary>
    public bool justImg { get; init; }

    /// <summary>The name of the curve or the attachment.</summary>
    public string effectName { get; init; } = "";

    public string imgName { get; init; } = "";

    /// <summary>Width and height of the picture.</summary>
    public Vector2 size { get; init; }

    /// <summary>Tints the picture.</summary>
    public Rgba color { get; init; } = Rgba.White;

    /// <summary>Is heard when it begins to move.</summary>
    public string? audio { get; init; }

    public float delay { get; init; }

    public float duration { get; init; }

    public Action? callback { get; init; }

    /// <summary>Where a flight begins. For an attachment, the offset that it comes from.</summary>
    public FlyPoint posFrom { get; init; }

    /// <summary>Where a flight ends. For an attachment, the offset that it goes to.</summary>
    public FlyPoint posTo { get; init; }

    public float posDuration { get; init; }

    public float posDely { get; init; }

    public Vector3 rotationFrom { get; init; }

    public Vector3 rotationTo { get; init; }

    public float roattionDuration { get; init; }

    public float rotationDely { get; init; }

    public Vector3 scaleFrom { get; init; }

    public Vector3 scaleTo { get; init; }

    public float scaleDuration { get; init; }

    public float scaleDely { get; init; }

    public float alphaFrom { get; init; }

    public float alphaTo { get; init; }

    public float alphaDuration { get; init; }

    public float alphaDely { get; init; }
}
