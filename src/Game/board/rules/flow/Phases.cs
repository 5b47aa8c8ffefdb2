namespace Game.Board;

/// <summary>Where the game stands, and the timed effects that hold the player back.</summary>
internal sealed class Phases(GameArea area) : BoardRule(area)
{
    /// <summary>Begins play after the opening.</summary>
    public bool Start() => throw new NotImplementedException();

    /// <summary>Enters a phase.</summary>
    public void SetGameFlow(TGameFlow flow) => throw new NotImplementedException();

    /// <summary>Starts a timed effect; with duration 0 it ends by its own steps.</summary>
    public void SetSpecialEffectState(TSpecialEffect effect, int duration, TBlockColor color, Position cell) => throw new NotImplementedException();

    /// <summary>Starts a reshuffle; false while something else runs.</summary>
    public bool PlayAutoResortEffect() => throw new NotImplementedException();

    /// <summary>A tutorial step takes the board from the player, or gives it back.</summary>
    public bool HoldForTutorial(bool hold) => throw new NotImplementedException();

    /// <summary>Each tick: one step of the present phase.</summary>
    public void ProcessState() => throw new NotImplementedException();
}
