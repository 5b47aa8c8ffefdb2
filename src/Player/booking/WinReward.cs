namespace Game.Booking;

/// <summary>What a win has paid that is shown before its result.</summary>
public enum WinReward
{
    /// <summary>The piggy bank has grown.</summary>
    Piggy,

    HardStage,
}
