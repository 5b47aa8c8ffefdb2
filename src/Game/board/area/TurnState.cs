namespace Game.Board;

/// <summary>What the end of the turn has to do.</summary>
internal struct TurnState()
{
    /// <summary>The turn began with a step, whose rules haven't run yet.</summary>
    public bool StepChange;

    /// <summary>A swap is being resolved.</summary>
    public bool Dropping;

    public bool NeedAutoPortalMove;
    public bool NeedVirusInfect;
    public bool NeedVirusFission;
    public bool NeedSuperVirusRecovery;
    public bool NeedJetingBlock;
    public bool NeedGrowChocolate;
    public bool NeedFlamesRise;

    /// <summary>Steps before a machine may make chocolate again.</summary>
    public int ChocolateMachineGrownLeftStep;

    /// <summary>Nothing falls while super viruses jump.</summary>
    public bool StopDropping;
    public bool TimeBombIsBombed;

    /// <summary>Something fell or went: the end of the stage has to be looked at again.</summary>
    public bool NeedCheckStageFinished;
}
