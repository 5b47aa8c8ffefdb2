namespace Game.Board;

/// <summary>Time bombs count the player's steps.</summary>
internal sealed class TimeBombs(GameArea area) : BoardRule(area)
{
    /// <summary>One step less for each that isn't sealed.</summary>
    public void ProcessTimeBombCountDown()
    {
        if (!Area.Counters.HasAny(TSpecialBlock.TimeBomb))
        {
            return;
        }

        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { special: TSpecialBlock.TimeBomb, TimeBombCountDown: > 0 } bomb && !Area.IsSealed(cell))
            {
                bomb.TimeBombCountDown--;
                Listener.TimeBombTicked(bomb);
            }
        }
    }

    /// <summary>Puts the explosion off.</summary>
    public void AddTimeBombCountDownStep(int step)
    {
        Area.Turn.TimeBombIsBombed = false;
        foreach (Position cell in Area.Range)
        {
            if (Area.GetBlock(cell) is { special: TSpecialBlock.TimeBomb } bomb)
            {
                bomb.TimeBombCountDown += step;
                Listener.PieceChanged(bomb);
            }
        }
    }

    /// <summary>Whether the bomb in this cell has run out.</summary>
    public bool OnDropEndValidateTimeBombIsBombed(Position cell) =>
        Area.GetBlock(cell) is { special: TSpecialBlock.TimeBomb, TimeBombCountDown: <= 0 };
}
