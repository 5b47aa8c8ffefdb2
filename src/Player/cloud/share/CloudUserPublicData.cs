namespace Game.Cloud;

/// <summary>A player's likes. The first one who gives one stores the record.</summary>
public sealed class CloudUserPublicData : CloudObject
{
    public CloudUserPublicData() => this[ShareBucket.TypeKey] = (int)ShareDataType.Public;

    public int Sentiment
    {
        get => this.Number("Value1");
        set => this["Value1"] = value;
    }

    public int SentimentChance
    {
        get => this.Number("Value2");
        set => this["Value2"] = value;
    }
}
