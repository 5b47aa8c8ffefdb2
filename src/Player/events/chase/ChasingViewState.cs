namespace Game.Events;

/// <summary>What of the chase the player has yet to be told. The numbers are saved.</summary>
public enum ChasingViewState
{
    None,
    StartChasing,
    GetBox,
    GetKey,
    KeyDestroy,
}
