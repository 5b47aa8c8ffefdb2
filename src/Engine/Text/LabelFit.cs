namespace Engine.Text;

/// <summary>How a text goes into the box of its label: how much smaller its letters are, and whether some are left out.</summary>
public readonly record struct LabelFit(float Scale, bool Cut)
{
    private const float SmallestReadable = 0.7f;

    public bool IsReadable => !Cut && Scale >= SmallestReadable;
}
