namespace Engine.Text;

/// <summary>
/// What a label does with text that its box doesn't hold. A side of the box that was never set follows
/// the text, and text without a width only breaks where it says so.
/// </summary>
public enum LabelOverflow
{
    /// <summary>Wraps, and makes the letters smaller until all fits.</summary>
    Shrink,

    /// <summary>Wraps, and leaves out the lines that don't fit.</summary>
    Clip,

    /// <summary>Stays <see cref="OneLine"/>: makes the letters a little smaller, and then ends with dots. For what players wrote.</summary>
    Shorten,
}
