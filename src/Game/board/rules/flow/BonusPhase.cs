namespace Game.Board;

/// <summary>After the goals are met: the specials left go off, and the steps left become more of them.</summary>
internal sealed class BonusPhase(GameArea area) : BoardRule(area)
{
    /// <summary>One step of the three bonus phases.</summary>
    public void ProcessState() => throw new NotImplementedException();

    /// <summary>A step reaches its piece.</summary>
    public void LandStepReward(Position cell, LogicBlock? piece) => throw new NotImplementedException();

    /// <summary>All steps are given; back to firing.</summary>
    public void FireStepRewards() => throw new NotImplementedException();

    /// <summary>The player skips the rest: every step left is credited at once.</summary>
    public bool QuickEnd() => throw new NotImplementedException();
}
