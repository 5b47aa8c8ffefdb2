namespace Game.Board;

/// <summary>What the board does when an entry of its queue falls due.</summary>
public enum DueRule
{
    /// <summary>The cell is eaten: its layer is hit, or its piece goes and hits around.</summary>
    ProcessCell,
    RemoveBigGrid,
    FlyBombLands,
    VirusInfectEnd,

    /// <summary>This and the next only keep the board waiting until it has been seen.</summary>
    VirusFissionEnd,
    JetBlockEnd,
    FlamesRisen,

    /// <summary>A splitting virus hit by the hammer splits.</summary>
    HammerFission,

    /// <summary>A piece taken by the colour item arrives there.</summary>
    ColorItemEats,
    StepRewardLands,

    /// <summary>The line eaters made from the steps left go off.</summary>
    FireStepRewards,
}
