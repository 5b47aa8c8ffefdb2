namespace Game.Cloud;

/// <summary>Somebody whom the player has invited through a social network.</summary>
public sealed class CloudInviteData : CloudObject
{
    public CloudInviteData() => this[ShareBucket.TypeKey] = (int)ShareDataType.Invite;

    public string PlatformUserId
    {
        get => this.Text("Value1");
        set => this["Value1"] = value;
    }

    public int Platform
    {
        get => this.Number("Value2");
        set => this["Value2"] = value;
    }
}
