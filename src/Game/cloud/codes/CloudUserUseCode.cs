namespace Game.Cloud;

/// <summary>A reward code that the player has used.</summary>
public sealed class CloudUserUseCode : CloudObject
{
    public CloudUserUseCode() => this["DataType"] = 3;
}
