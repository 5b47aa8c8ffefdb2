using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Templates;

namespace Game.BoardView;

/// <summary>
/// What a thing on the screen does for a moment, by name: a copy of it, or a picture in its place, is moved,
/// scaled, faded and turned. All of them stand in StartObjects/CurvesManager.
/// </summary>
public sealed class TweenAttchmentParameter : Component
{
    public string AttachName { get; set; } = "";

    public bool HideSelfOnPlay { get; set; } = true;

    /// <summary>Both are seen already while it waits.</summary>
    public bool DelyButShow { get; set; }

    /// <summary>0 is as long as its parts take.</summary>
    public float TotalTime { get; set; }

    /// <summary>When whoever asked for it is told, if not at its end.</summary>
    public float CallbackTime { get; set; }

    /// <summary>Raises the copy above what lies around it.</summary>
    public int Depth { get; set; }

    public Vector2 SpriteSize { get; set; }

    [Names(ContentKind.Template)]
    public string Particle { get; set; } = "";

    public float ParticleTime { get; set; }

    public Vector3 ParticlePos { get; set; }

    public bool UsePos { get; set; }

    public PlayStyle PosType { get; set; }

    public Curve PosCure { get; set; } = Curve.Linear;

    public float PosDuration { get; set; }

    public float PosDely { get; set; }

    /// <summary>Comes from the offset instead of going to it.</summary>
    public bool PosReverse { get; set; }

    public Vector3 PosMoveOffset { get; set; }

    public bool UseScale { get; set; }

    public PlayStyle ScaleType { get; set; }

    public Curve ScaleCure { get; set; } = Curve.Linear;

    public float ScaleDuration { get; set; }

    public float ScaleDely { get; set; }

    public Vector3 ScaleFrom { get; set; } = Vector3.One;

    public Vector3 ScaleTo { get; set; } = Vector3.One;

    public bool UseAlpha { get; set; }

    public PlayStyle AlphaType { get; set; }

    public Curve AlphaCure { get; set; } = Curve.Linear;

    public float AlphaDuration { get; set; }

    public float AlphaDely { get; set; }

    public float AlphaFrom { get; set; } = 1;

    public float AlphaTo { get; set; } = 1;

    public bool UseRotation { get; set; }

    public PlayStyle RotationType { get; set; }

    public Curve RotationCure { get; set; } = Curve.Linear;

    public float RotationDuration { get; set; }

    public float RotationDely { get; set; }

    public Vector3 RotationFrom { get; set; }

    public Vector3 RotationTo { get; set; }
}
