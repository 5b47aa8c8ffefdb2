namespace Tools.Stages;

/// <summary>The shares of wins that are wanted of a stage, both ends included.</summary>
internal readonly record struct Band(double Low, double High)
{
    /// <summary>What "about" means.</summary>
    private const double Play = 0.08;

    public double Middle => (Low + High) / 2;

    public static Band About(double share) => new(share - Play, share + Play);

    public static Band Parse(string text) =>
        text.Split('-') is [string low, string high] ? new Band(double.Parse(low), double.Parse(high)) : throw new FormatException($"\"{text}\" is no band");

    /// <summary>How far a share lies outside; 0 within.</summary>
    public double Distance(double share) => Math.Round(Math.Max(0, Math.Max(Low - share, share - High)), 6);

    public bool Contains(double share) => Distance(share) == 0;

    public override string ToString() => $"{Low:0.00}-{High:0.00}";
}
