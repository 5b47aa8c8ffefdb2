using Game.App;

namespace Game.Modes;

/// <summary>The invitation to the challenge is closed.</summary>
public static class UIChallengeNotice
{
    /// <summary>Follows it when the player declines.</summary>
    public static UIWindow? BackWindow { get; set; }
}
