namespace Game.Events;

public sealed partial class MissionManager
{
    /// <summary>Where a mission can be done.</summary>
    public enum MissionJumpTo
    {
        None,
        Stage,
        Challenge,
        UserInfo,
        Social,
    }
}
