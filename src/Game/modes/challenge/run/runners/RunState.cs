namespace Game.Modes;

/// <summary>How far the runners' scene has come.</summary>
public enum RunState
{
    /// <summary>The curtain is closed.</summary>
    Outside,
    FailedRunning,

    /// <summary>The player's runner has stumbled.</summary>
    Failed,
    Passing,
    End,
}
