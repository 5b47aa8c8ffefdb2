namespace Game.Cloud;

/// <summary>The account as one version of the game last left it. It lies among the player's share data.</summary>
public sealed class CloudBackUpData : CloudObject
{
    public CloudBackUpData() => this[ShareBucket.TypeKey] = (int)ShareDataType.BackUp;

    /// <summary>The version of the game.</summary>
    public int DataVersion
    {
        get => this.Number("Value1");
        set => this["Value1"] = value;
    }

    /// <summary>The account's record as JSON.</summary>
    public string Data
    {
        get => this.Text("Value2");
        set => this["Value2"] = value;
    }

    /// <summary>"1" once it has been restored.</summary>
    public string FinishedRollBack
    {
        get => this.Text("Value3");
        set => this["Value3"] = value;
    }
}
