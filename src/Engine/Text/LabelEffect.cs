namespace Engine.Text;

/// <summary>What stands behind the letters of a label.</summary>
public enum LabelEffect
{
    None,
    Shadow,

    /// <summary>A thin edge, as of letters printed four times around their place.</summary>
    Outline,

    /// <summary>A thick edge, as of letters printed eight times around their place.</summary>
    Outline8,
}
