namespace Game.Board;

/// <summary>Doors that open and close by steps.</summary>
internal sealed class RoundDoors(GameArea area) : BoardRule(area)
{
    /// <summary>Counts one step for every door.</summary>
    public void ProcessRoundDoor()
    {
        foreach (Position cell in Area.Range)
        {
            if (!Playing.CheckFlag(cell, GridFlag.RoundDoor))
            {
                continue;
            }

            ref GridData door = ref Area.GridDatas[cell];
            door.doorRound++;
            if (door.doorRound >= (door.doorOpen ? door.doorOpenRound : door.doorCloseRound))
            {
                door.doorRound = 0;
                door.doorOpen = !door.doorOpen;
                Listener.DoorTurned(cell, door.doorOpen);

                // Also a piece that a cage still holds can match again.
                Area.SetIdleStateEatPos(cell);
                Area.Settling.Request();
            }

            // Also when it hasn't turned: pieces fall in behind a closed door.
            Area.CellObstacles.RefreshLock(cell);
        }
    }
}
