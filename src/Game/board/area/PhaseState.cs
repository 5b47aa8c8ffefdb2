namespace Game.Board;

/// <summary>Where the game stands, and the timed effect that runs.</summary>
internal struct PhaseState()
{
    public TGameFlow Flow = TGameFlow.EGameState_UnStart;
    public int FlowStartTime;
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

    /// <summary>Steps left when the goals were met.</summary>
    public int PassStageLeftStep;
    public int LastEndingActTime;
    public int LastStepRewardTime;
    public int StepRewardCount;
    public bool QuickEnd;

    /// <summary>The hint clock: when a move was last looked for.</summary>
    public int LastHelpTime;
}
