namespace Game.Board;

/// <summary>All that a player can do to a running game.</summary>
public enum BoardAct
{
    /// <summary>The opening has been shown; play begins.</summary>
    Start,
    Swap,
    Hammer,

    /// <summary>The colour item: the value is the colour.</summary>
    ColorItem,

    /// <summary>The exchange item: any two pieces.</summary>
    Exchange,

    /// <summary>The reshuffle item.</summary>
    Reshuffle,

    /// <summary>More steps, won or given while the game runs: the value is their number.</summary>
    AddStep,

    /// <summary>Plays on after a loss: the value is the number of steps bought.</summary>
    Continue,

    /// <summary>A tutorial step holds the board (1) or lets go of it (0).</summary>
    Tutorial,

    /// <summary>Skips what would still come once the goals are met.</summary>
    QuickEnd,
    Quit,

    /// <summary>No player's: <see cref="MoveEvaluation.AICalc"/> has chosen what falls next. The value is the seed.</summary>
    Reseed,
}
