namespace Game.Events;

public enum TimeStageNews
{
    /// <summary>Its targets stand on the map from now on.</summary>
    Begun,

    /// <summary>Some have been reached elsewhere.</summary>
    CaughtUp,

    /// <summary>They are about to leave the map.</summary>
    Over,
}
