namespace Game.Cloud;

/// <summary>The account as one version of the game last left it. It lies among the player's share data.</summary>
public sealed class CloudBackUpData : CloudObject
{
    public CloudBackUpData() => this["DataType"] = 4;

    /// <summary>The version of the game.</summary>
    public int DataVersion
    {
        get => Get<int>("Value1");
        set => this["Value1"] = value;
    }

    /// <summary>The account's record as JSON.</summary>
    public string Data
    {
        get => Get<string>("Value2") ?? "";
        set => this["Value2"] = value;
    }

    /// <summary>"1" once it has been restored.</summary>
    public string FinishedRollBack
    {
        get => Get<string>("Value3") ?? "";
        set => this["Value3"] = value;
    }
}
