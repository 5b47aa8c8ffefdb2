namespace Game.Board;

/// <summary>Doors that open and close by steps.</summary>
internal sealed class RoundDoors(GameArea area) : BoardRule(area)
{
    /// <summary>Counts one step for every door.</summary>
    public void ProcessRoundDoor() => throw new NotImplementedException();
}
