namespace Game.Board;

/// <summary>Pieces fall, pass portals, slide into gaps and are refilled; when nothing moves any more the turn ends.</summary>
internal sealed class Gravity(GameArea area) : BoardRule(area)
{
    /// <summary>Starts everything that can fall now; true when anything did.</summary>
    public bool DropDown() => throw new NotImplementedException();

    /// <summary>Each tick: moves the falling pieces on.</summary>
    public void ProcessDropDownMove() => throw new NotImplementedException();

    /// <summary>Each tick: when something changed, settles what landed, starts what falls, and at rest hands over to the end of the turn.</summary>
    public void ProcessDropDown() => throw new NotImplementedException();

    /// <summary>Finds anew below which row of each column the player may swap.</summary>
    public void UpdateSwapLock() => throw new NotImplementedException();
}
