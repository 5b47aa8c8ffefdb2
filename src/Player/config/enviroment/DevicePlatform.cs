namespace Game.Config;

/// <summary>The kind of machine, for the services that differ with it.</summary>
public enum DevicePlatform
{
    /// <summary>Has neither Android's services nor Apple's.</summary>
    Desktop,
    Android,
    IPhone,
    MacOS,
}
