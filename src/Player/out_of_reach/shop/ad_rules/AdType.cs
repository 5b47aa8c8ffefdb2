namespace Game.OutOfReach;

/// <summary>The kinds of advertisement. Their names are part of keys in the save.</summary>
public enum AdType
{
    /// <summary>An interstitial.</summary>
    Insert,
    Banner,
    Video,
    Native,
}
