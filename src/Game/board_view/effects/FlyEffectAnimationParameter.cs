using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Templates;

namespace Game.BoardView;

/// <summary>
/// A way to fly from one point of the screen to another, by name: how long, on which way, and what happens
/// to the picture meanwhile and when it arrives. All of them stand in StartObjects/CurvesManager.
/// </summary>
public sealed class FlyEffectAnimationParameter : Component
{
    public string CurveName { get; set; } = "";

    [Names(ContentKind.Sound)]
    public string AudioName { get; set; } = "";

    /// <summary>Seconds after the start; 0 is silent.</summary>
    public float AudioTime { get; set; }

    public float FlyDely { get; set; }

    public float FlyDuration { get; set; } = 0.6f;

    /// <summary>When whoever asked for the flight is told, if not at its end.</summary>
    public float CallbackTime { get; set; }

    /// <summary>A copy of an animated object flies in place of the sprite.</summary>
    public bool UseMovingObj { get; set; }

    [Names(ContentKind.Template)]
    public string MovingObj { get; set; } = "";

    public bool UseMoving { get; set; } = true;

    public Curve MovingPos { get; set; } = Curve.Linear;

    /// <summary>Zero is the picture's own size.</summary>
    public Vector2 FlySize { get; set; }

    [Names(ContentKind.Picture)]
    public string ShadowImg { get; set; } = "";

    public Vector2 ShadowSize { get; set; }

    public Vector3 ShadowOffSet { get; set; }

    public bool WithCurveFly { get; set; }

    public CurveFlyCase CurveFlyCase { get; set; }

    public Curve CurvePos { get; set; } = Curve.Linear;

    public Vector3 CurvePosTo { get; set; }

    /// <summary>Particles behind the picture.</summary>
    [Names(ContentKind.Template)]
    public string Trailing { get; set; } = "";

    public float TrailingDuration { get; set; }

    [Names(ContentKind.Template)]
    public string ArrivedEffect { get; set; } = "";

    public float ArrivedDuration { get; set; }

    public bool UseMovingScale { get; set; }

    public Curve MovingScale { get; set; } = Curve.Linear;

    public float MovingScaleDuration { get; set; }

    public PlayStyle MovingScaleType { get; set; }

    public Vector3 MovingScaleFrom { get; set; } = Vector3.One;

    public Vector3 MovingScaleTo { get; set; } = Vector3.One;

    public bool UseMovingRatation { get; set; }

    public Curve MovingRatation { get; set; } = Curve.Linear;

    public float MovingRotationDuration { get; set; }

    public PlayStyle MovingRotationType { get; set; }

    public Vector3 MovingRotationFrom { get; set; }

    public Vector3 MovingRotationTo { get; set; }

    /// <summary>The picture turns so that it points where it flies.</summary>
    public bool TurnsAlongWay { get; set; }

    /// <summary>Where the picture points as it is drawn, in degrees counter-clockwise from the right.</summary>
    public float PointsTo { get; set; } = 90;

    public bool UseMovingAlpha { get; set; }

    public Curve MovingAlpha { get; set; } = Curve.Linear;

    public float MovingAlphaDuration { get; set; }

    public PlayStyle MovingAlphaType { get; set; }

    public float MovingAlphaFrom { get; set; } = 1;

    public float MovingAlphaTo { get; set; } = 1;

    public bool UseFinishedScale { get; set; }

    public Curve FinishedScale { get; set; } = Curve.Linear;

    public Vector3 FinishedScaleFrom { get; set; } = Vector3.One;

    public Vector3 FinishedScaleTo { get; set; } = Vector3.One;

    public float FinishedScaleDuration { get; set; }

    public float FinishedScaleDely { get; set; }

    public bool UseFinishedAlpha { get; set; }

    public Curve FinishedAlpha { get; set; } = Curve.Linear;

    public float FinishedAlphaFrom { get; set; } = 1;

    public float FinishedAlphaTo { get; set; } = 1;

    public float FinishedAlphaDuration { get; set; }

    public float FinishedAlphaDely { get; set; }

    public bool UseFinishedRotation { get; set; }

    public Curve FinishedRotation { get; set; } = Curve.Linear;

    public Vector3 FinishedRotationFrom { get; set; }

    public Vector3 FinishedRotationTo { get; set; }

    public float FinishedRotationDuration { get; set; }

    public float FinishedRotationDely { get; set; }

    internal EffectChannel? ScaleAtFinish =>
        UseFinishedScale ? new(FinishedScaleFrom, FinishedScaleTo, FinishedScale, FinishedScaleDuration, FinishedScaleDely) : null;

    internal EffectChannel? AlphaAtFinish =>
        UseFinishedAlpha ? new(FinishedAlphaFrom, FinishedAlphaTo, FinishedAlpha, FinishedAlphaDuration, FinishedAlphaDely) : null;

    internal EffectChannel? RotationAtFinish =>
        UseFinishedRotation ? new(FinishedRotationFrom, FinishedRotationTo, FinishedRotation, FinishedRotationDuration, FinishedRotationDely) : null;

    /// <summary>Seconds for which the picture is still seen after it has arrived.</summary>
    internal float FinishTime =>
        MathF.Max(FinishedScaleDuration, MathF.Max(FinishedAlphaDuration, FinishedRotationDuration))
        + MathF.Max(FinishedScaleDely, MathF.Max(FinishedAlphaDely, FinishedRotationDely));
}
