using Game.App;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The piggy bank is closed.</summary>
public sealed class PiggyManager : BaseManager<PiggyManager>
{
    public bool IsPiggyOpen => false;

    /// <summary>Stages won since it became full.</summary>
    public int FinishLevelTimes { get; set; }

    /// <summary>Whether it opens with this stage.</summary>
    public bool GetOpenState(int stage) => false;

    public bool IsPiggyFull() => false;

    /// <summary>What opening it would give now.</summary>
    public GameRewards GetPiggyRewards() => new();
}
