namespace Game.Modes;

/// <summary>Why a box stays shut.</summary>
public enum RiddleNews
{
    /// <summary>Not all of the riddle's stages are won.</summary>
    StagesLacking,

    StarsLacking,
}
