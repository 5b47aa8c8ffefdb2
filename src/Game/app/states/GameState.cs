namespace Game.App;

/// <summary>A stage in play.</summary>
public abstract class GameState : State
{
    protected GameState() => Only<GameState>.Set(this);

    /// <summary>None until the first stage is entered.</summary>
    public static GameState? Instance => Only<GameState>.Instance;

    /// <summary>The player wants to leave; what happens then depends on the kind of stage.</summary>
    public abstract void PopUpQuitGameUI(bool confirm);

    public abstract void BackToMap();
}
