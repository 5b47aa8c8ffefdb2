namespace Game.App;

/// <summary>A stage in play.</summary>
public abstract class GameState : State
{
    protected GameState() => Only<GameState>.Set(this);

    /// <summary>It is made when a stage is first entered.</summary>
    public static GameState Instance => Only<GameState>.Needed;

    /// <summary>The question in front was opened by the window's close button: who leaves there leaves the program.</summary>
    public abstract bool IsFarewell { get; }

    /// <summary>The player wants to leave; what happens then depends on the kind of stage.</summary>
    public abstract void PopUpQuitGameUI(bool confirm);

    /// <summary>The player has confirmed it: the stage is lost, and its result follows.</summary>
    public abstract void QuitGame();

    /// <summary>Offers to play on.</summary>
    public abstract void PopUpGameEndUI();

    /// <summary>Tells of a loss after which there is no playing on.</summary>
    public abstract void PopUpGameEndSpecialUI();

    /// <summary>Opens the result, or what comes before it.</summary>
    public abstract void PopUpRetryUI(bool bShowReduceHeart);

    /// <summary>Opens what stands between two stages of a challenge.</summary>
    /// <param name="refresh">A stage has just ended.</param>
    public abstract void PopUpChallengeStageUI(bool refresh);

    public abstract void BackToMap();
}
