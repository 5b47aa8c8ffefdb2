namespace Tools.Years;

/// <summary>A machine with a save, and the store in which it buys.</summary>
internal sealed class Machine(string folder)
{
    public string Folder => folder;

    public WillingStore Store { get; } = new();

    /// <summary>Of the account that was last seen there.</summary>
    public string UserId { get; set; } = "";

    /// <summary>How far the clocks are ahead of UTC where it is now.</summary>
    public TimeSpan Zone { get; set; }

    public bool HasSummerTime { get; set; }
}
