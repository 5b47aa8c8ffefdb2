namespace Game.OutOfReach;

/// <summary>One placement at one network: its rule, and how far its advertisement has come.</summary>
public sealed class AdId(string id, AdsRule rule)
{
    public string Id => id;

    public AdsRule Rule => rule;

    public AdState State { get; set; }

    public DateTime RequestStartTime { get; set; }
}
