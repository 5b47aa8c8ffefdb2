namespace Game.Board;

/// <summary>
/// How the board comes to rest, and the four senses in which it is busy until then. They differ on purpose, since
/// the player may swap while pieces fall.
/// </summary>
/// <remarks>
/// A rule after which something may fall, match or end calls <see cref="Request"/>. The settle step of
/// <see cref="Gravity"/> then runs once, between <see cref="TryBegin"/> and <see cref="TryFinish"/>.
/// </remarks>
internal sealed class Settling(GameArea area)
{
    /// <summary>The board has to look again for what falls, lands or has come to rest.</summary>
    public bool NeedProcessDropDownEnd { get; private set; }

    /// <summary>Some piece falls or is eaten. The player may still swap elsewhere.</summary>
    public bool IsMoving => area.DropingBlockCount > 0 || area.EatingBlockCount > 0;

    /// <summary>The board makes its own moves, or is about to: the player waits, though maybe nothing moves.</summary>
    public bool IsBoardAtWork => NeedProcessDropDownEnd || AreBeltsRunning || IsOwnMoveAhead || IsOwnMoveUnderWay;

    /// <summary>Nothing falls, is eaten, is due, rides, swaps or waits to be looked at, in whatever phase.</summary>
    public bool IsAtRest => !IsAnythingUnderWay && !NeedProcessDropDownEnd && area.IdleStateCheckList.Count == 0;

    /// <summary>At rest in play, and the rules of the last step have run.</summary>
    public bool IsTurnOver => area.Flow == TGameFlow.EGameState_Playing && !area.Turn.Dropping && IsAtRest;

    private bool AreBeltsRunning => area.Drop.AutoMoveStartTime >= 0;

    private bool IsAnythingUnderWay => IsMoving || AreBeltsRunning || area.Swap.IsRunning || !area.Due.IsEmpty;

    private bool IsOwnMoveAhead =>
        area.Turn.NeedJetingBlock || area.Turn.NeedVirusInfect || area.Turn.NeedVirusFission || area.Turn.NeedGrowChocolate;

    private bool IsOwnMoveUnderWay =>
        area.Due.Has(DueRule.RemoveBigGrid) || area.Due.Has(DueRule.FlamesRisen) || area.Due.Has(DueRule.JetBlockEnd)
        || area.Due.Has(DueRule.VirusInfectEnd) || area.Due.Has(DueRule.VirusFissionEnd) || area.Due.Has(DueRule.HammerFission);

    /// <summary>Asks for a settle step.</summary>
    public void Request() => NeedProcessDropDownEnd = true;

    /// <summary>Takes the request, if there is one. What the step itself requests is for the next tick.</summary>
    public bool TryBegin()
    {
        bool requested = NeedProcessDropDownEnd;
        NeedProcessDropDownEnd = false;
        return requested;
    }

    /// <summary>Whether the rules of the turn's end may run now. Whatever holds them up requests a step when it is over.</summary>
    public bool TryFinish()
    {
        if (IsAnythingUnderWay || area.Drop.SlopeLocked)
        {
            return false;
        }

        NeedProcessDropDownEnd = false;
        return true;
    }

    public void CopyFrom(Settling other) => NeedProcessDropDownEnd = other.NeedProcessDropDownEnd;
}
