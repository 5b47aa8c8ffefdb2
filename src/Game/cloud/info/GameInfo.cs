namespace Game.Cloud;

/// <summary>What the operators tell all players.</summary>
public sealed class GameInfo
{
    public bool HasGetDataFromServer { get; set; }

    public List<CloudRollBack> RollBacks { get; set; } = [];
}
