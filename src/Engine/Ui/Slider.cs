namespace Engine.Ui;

/// <summary>A progress bar that a finger can set.</summary>
public sealed class Slider : ProgressBar
{
    /// <summary>Called with the new value when a finger has changed it.</summary>
    public Action<float>? OnChange { get; set; }
}
