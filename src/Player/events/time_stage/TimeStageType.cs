namespace Game.Events;

/// <summary>Where the targets of a time-stage event come from.</summary>
public enum TimeStageType
{
    None,

    /// <summary>Drawn by chance, at the weekend.</summary>
    Random,

    /// <summary>From a row of the table, for those who pay.</summary>
    Design,
}
