namespace Engine.Text;

/// <summary>What a label does with text that its box doesn't hold.</summary>
public enum LabelOverflow
{
    /// <summary>Wraps, and makes the letters smaller until all fits.</summary>
    Shrink,

    /// <summary>Wraps, and leaves out the lines that don't fit.</summary>
    Clip,

    /// <summary>Wraps at the width; the height follows the text.</summary>
    GrowDown,

    /// <summary>Never wraps; width and height follow the text.</summary>
    Grow,
}
