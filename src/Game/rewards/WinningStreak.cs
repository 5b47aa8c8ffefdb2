using Game.App;

namespace Game.Rewards;

/// <summary>The winning streak is closed.</summary>
public sealed class WinningStreak : BaseManager<WinningStreak>
{
    public bool isActive { get; set; }

    /// <summary>The wins in a row that the running stage puts at stake.</summary>
    public int TempLevel => 0;

    /// <summary>Gives what the streak has earned for the start of a stage.</summary>
    public void AddRewards()
    {
    }

    /// <summary>One more win in a row.</summary>
    public void RweardLevelUp()
    {
    }

    public void CheckActive()
    {
    }
}
