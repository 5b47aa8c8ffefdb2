namespace Engine.Ui;

/// <summary>Whose edges a <see cref="Stick"/> holds on to.</summary>
public enum StickTo
{
    /// <summary>The nearest widget above.</summary>
    Parent,

    Screen,
}
