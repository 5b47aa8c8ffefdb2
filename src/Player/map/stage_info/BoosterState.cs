namespace Game.Map;

/// <summary>What a booster is to the player before a stage.</summary>
public enum BoosterState
{
    Locked,

    /// <summary>It can be chosen, or bought.</summary>
    Open,

    Chosen,

    /// <summary>It comes along without being spent.</summary>
    Free,
}
