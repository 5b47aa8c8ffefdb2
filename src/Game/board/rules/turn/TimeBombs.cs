namespace Game.Board;

/// <summary>Time bombs count the player's steps.</summary>
internal sealed class TimeBombs(GameArea area) : BoardRule(area)
{
    /// <summary>One step less for each that isn't sealed.</summary>
    public void ProcessTimeBombCountDown() => throw new NotImplementedException();

    /// <summary>Puts the explosion off.</summary>
    public void AddTimeBombCountDownStep(int step) => throw new NotImplementedException();

    /// <summary>Whether the bomb in this cell has run out.</summary>
    public bool OnDropEndValidateTimeBombIsBombed(Position cell) => throw new NotImplementedException();
}
