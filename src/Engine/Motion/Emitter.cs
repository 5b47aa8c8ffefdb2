using System.Numerics;
using Engine.Templates;

namespace Engine.Motion;

/// <summary>
/// One kind of particle of an effect: when it appears, how it flies and how it looks while it lives.
/// Angles are degrees, counter-clockwise from the right; times are seconds.
/// </summary>
public sealed class Emitter
{
    [Names(ContentKind.Picture)]
    public string Picture { get; set; } = "";

    /// <summary>Shines: is added to what lies behind.</summary>
    public bool Additive { get; set; }

    /// <summary>Takes on the effect's own colour, so that one effect serves pieces of all colours.</summary>
    public bool Tinted { get; set; } = true;

    /// <summary>Stays behind in the world when the effect moves, as a trail does.</summary>
    public bool World { get; set; }

    public float Delay { get; set; }

    /// <summary>How many appear at once.</summary>
    public FloatRange Burst { get; set; }

    /// <summary>How many appear each second, as long as the effect lasts or for <see cref="Duration"/>.</summary>
    public float Rate { get; set; }

    public float Duration { get; set; }

    public FloatRange Life { get; set; } = 1;

    /// <summary>Middle of the place where they appear.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>Width and height of the place where they appear.</summary>
    public Vector2 Area { get; set; }

    /// <summary>How far from the middle they appear, in the direction in which they fly.</summary>
    public FloatRange Radius { get; set; }

    public FloatRange Speed { get; set; }

    public float Direction { get; set; } = 90;

    /// <summary>The angle over which directions are spread; 360 is all around.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>A burst leaves in even steps over the spread instead of by chance.</summary>
    public bool Even { get; set; }

    /// <summary>Pull downward, in units per second, per second.</summary>
    public float Gravity { get; set; }

    /// <summary>The part of the speed that is lost in a second, when it is small; 5 stops quickly.</summary>
    public float Drag { get; set; }

    public FloatRange Angle { get; set; }

    /// <summary>Degrees a second.</summary>
    public FloatRange Spin { get; set; }

    /// <summary>Turns over like falling paper, so many times a second.</summary>
    public FloatRange Flip { get; set; }

    /// <summary>Points to where it flies, with the picture's right side ahead.</summary>
    public bool AlongMotion { get; set; }

    /// <summary>Grows longer by the way it makes in this time.</summary>
    public float Stretch { get; set; }

    /// <summary>Height; the width follows the picture.</summary>
    public FloatRange Size { get; set; } = 20;

    /// <summary>Width for each unit of height; 0 is the picture's own.</summary>
    public float Aspect { get; set; }

    public Curve? SizeOverLife { get; set; }

    /// <summary>Changes the width alone, on top of the size.</summary>
    public Curve? WidthOverLife { get; set; }

    public Curve? AlphaOverLife { get; set; }

    /// <summary>Each takes one of these.</summary>
    public Palette Colors { get; set; } = Palette.White;

    /// <summary>Each passes through all of these.</summary>
    public Palette ColorsOverLife { get; set; } = Palette.White;
}
