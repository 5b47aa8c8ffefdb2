using Game.OutOfReach;

namespace Game.Modes;

public static partial class ChallengeManager
{
    /// <summary>As they were last fetched.</summary>
    public static List<CloudCommentData> Comments { get; set; } = [];
}
