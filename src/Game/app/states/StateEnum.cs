namespace Game.App;

/// <summary>Whether the player is in a stage or anywhere else.</summary>
public enum StateEnum
{
    Login,
    Game,
}
