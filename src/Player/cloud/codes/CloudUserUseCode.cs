namespace Game.Cloud;

/// <summary>The account's note that it has used a code.</summary>
public sealed class CloudUserUseCode : CloudObject
{
    public CloudUserUseCode() => this[ShareBucket.TypeKey] = (int)ShareDataType.UseCode;

    public string RewordCode
    {
        get => Get<string>("Value1") ?? "";
        set => this["Value1"] = value;
    }

    public DateTime UseDate
    {
        get => Get<DateTime>("Value2");
        set => this["Value2"] = value;
    }

    /// <summary>Tells this use from one on another device. The save that made it is owed the reward.</summary>
    public string Claim
    {
        get => Get<string>("Value3") ?? "";
        set => this["Value3"] = value;
    }
}
