namespace Game.IngameUi;

/// <summary>What has to happen for a lesson to go on.</summary>
public enum LessonWait
{
    /// <summary>None of it is shown.</summary>
    None,

    /// <summary>The dog still speaks.</summary>
    Text,

    Tap,
    Swap,

    /// <summary>A click on the object that is pointed at.</summary>
    Target,
}
