using Engine.Scenes;

namespace Engine.Ui;

/// <summary>A bar that fills with a value from 0 to 1.</summary>
public class ProgressBar : Component
{
    /// <summary>The sprite whose fill is the value; else the first one here or below.</summary>
    public Sprite? Bar { get; set; }

    /// <summary>Rides on the end of the filled part.</summary>
    public Node? Head { get; set; }

    public float Value { get; set; }
}
