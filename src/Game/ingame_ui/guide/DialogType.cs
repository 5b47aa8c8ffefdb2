namespace Game.IngameUi;

/// <summary>How the player turns the pages of a guided step.</summary>
public enum DialogType
{
    /// <summary>By a tap anywhere.</summary>
    Text,

    Button,
}
