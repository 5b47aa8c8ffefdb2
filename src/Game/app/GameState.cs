namespace Game.App;

/// <summary>A stage in play.</summary>
public abstract class GameState : State
{
    protected GameState() => Only<GameState>.Set(this);

    /// <summary>None until the first stage is entered.</summary>
    public static GameState? Instance => Only<GameState>.Instance;

    /// <summary>The player wants to leave; what happens then depends on the kind of stage.</summary>
    public abstract void PopUpQuitGameUI(bool confirm);

    /// <summary>The player gives the stage up.</summary>
    public abstract void QuitGame();

    /// <summary>The stage could go on with more steps.</summary>
    public abstract void PopUpGameEndUI();

    public abstract void PopUpGameEndSpecialUI();

    /// <summary>Opens what follows the end of a stage.</summary>
    public abstract void PopUpRetryUI(bool bShowReduceHeart);

    public abstract void PopUpChallengeStageUI(bool refresh);

    public abstract void BackToMap();
}
