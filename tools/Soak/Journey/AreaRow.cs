namespace Tools.Soak;

/// <summary>What the traveller did from entering an area until its gate was open.</summary>
public sealed class AreaRow(int number, DateTime entered, int coins)
{
    /// <summary>From 1.</summary>
    public int Number => number;

    public DateTime Entered => entered;

    public TimeSpan Stay { get; internal set; }

    /// <summary>From the win of its last stage until the gate was open.</summary>
    public TimeSpan AtGate { get; internal set; }

    /// <summary>At its end.</summary>
    public int Stars { get; internal set; }

    /// <summary>Those that were spent here, whole or in part.</summary>
    public int Visits { get; internal set; }

    public int Tries { get; internal set; }

    /// <summary>Those of the tries that the measuring bot would count as lost, though playing on may have saved them.</summary>
    public int Losses { get; internal set; }

    /// <summary>Those of the tries that began with specials of the winning streak.</summary>
    public int OnAStreak { get; internal set; }

    /// <summary>In riddles, the challenge and festivals.</summary>
    public int SideTries { get; internal set; }

    public int PlayedOn { get; internal set; }

    public int CoinsEarned { get; internal set; }

    public int CoinsSpent { get; internal set; }

    public int MostCoins { get; internal set; } = coins;

    public int BoostersGot { get; internal set; }

    public int BoostersUsed { get; internal set; }

    /// <summary>Windows that came over the map by themselves.</summary>
    public int Unasked { get; internal set; }

    /// <summary>The most of them with which one visit began.</summary>
    public IReadOnlyList<string> WorstOpening { get; internal set; } = [];

    /// <summary>The one that was waiting at its end.</summary>
    public int Mission { get; internal set; }
}
