namespace Game.Board;

/// <summary>Where the game stands, and the timed effect that runs.</summary>
internal struct PhaseState()
{
    public TGameFlow Flow = TGameFlow.EGameState_UnStart;

    /// <summary>When the phase or its effect began.</summary>
    public int StateStartTime;

    public TSpecialEffect Effect;
    public Position EffectPos = Position.UnAvailablePos;
    public int EffectDuration;
    public int EffectStep;

    /// <summary>The colour that a rainbow effect works on; None = all.</summary>
    public TBlockColor ColorToBomb;

    /// <summary>When the last piece was converted; -1 = the conversion is over.</summary>
    public int ColorToBombLastTime = -1;

    /// <summary>A reshuffle left a line lying.</summary>
    public bool NeedCheckEatLine;
    public bool ReshuffleSucceeded;

    public TGameFailReason FailReason;
    public bool IsWon;

    // The bonus phase
    /// <summary>When it last did something; a board that hangs is given up after a while.</summary>
    public int LastEndingActTime;

    /// <summary>When it last looked for a special to fire.</summary>
    public int LastFireTime;
    public int LastStepRewardTime;

    /// <summary>Steps that left for the board, and those that have arrived.</summary>
    public int StepRewardCount;
    public int StepRewardsLanded;
}
