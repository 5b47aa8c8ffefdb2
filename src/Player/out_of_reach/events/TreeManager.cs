/*
 * Holds the functions, rewards and watering state of a tree in collections that start empty,
 * behind one registered instance. The constructor does the registering, so creating another object
 * is how the shared instance is set, and ReLoad relies on that.
 */
using Game.Shop;

namespace Game.OutOfReach;

/// <summary>The shape of a tree that the player would water. It has no rules: nothing fills, reads or saves it.</summary>
public sealed class TreeManager
{
    public const int STATE_MAX = 30;

    private const int Colours = 6;

    /// <summary>
    /// Registers itself, so a caller needn't keep the new object to reach it through Singleton.
    /// </summary>
    public TreeManager() => Only<TreeManager>.Set(this);

    /// <summary>What a stage of its growth can bring.</summary>
    public enum TreeFunctionType
    {
        TimedItem,
        ReduceHeartTime,
        PlusHeartLimit,
        PlusScore,
        PlusChallengeScore,
        WateringChance,
        ReduceRewardTime,
        TreeStage,
        PlusChallengeStep,
        PlusStep,
        PlusColorScore,
        PlusChallengePetpointReward,
        GetItem,
        PlusAddStep,
        GenerateBombAfterBombItemUsed,
        /// <summary>
        /// Equals 15, the number of kinds above it; a new kind has to go before it to keep that
        /// true.
        /// </summary>
        Max,
    }

    public static TreeManager? Singleton => Only<TreeManager>.Instance;

    public List<TreeFunction> TreeFunctions { get; } = [];

    public List<int[][]> TreeRewards { get; } = [];

    public HashSet<int> RewardState { get; } = [];

    public Dictionary<int, DateTime> RewardTime { get; } = [];

    public Dictionary<int, int> FunctionState { get; } = [];

    public Dictionary<TreeFunctionType, int> FunctionEffect { get; } = [];

    public int[] PlusColorScore { get; } = new int[Colours];

    public List<WarteringItem> WarteringItems { get; } = [];

    public int WarteringItemRateTotal { get; set; }

    public SPlushChallengeStep PlusChallengeStep { get; set; }

    public bool IsGenerateBombAfterBombItemUsed { get; set; }

    public int FreeWateringCount { get; set; }

    /// <summary>Drops all that it holds.</summary>
    public static void ReLoad()
    {
        // The collections have no setters, so starting over means a new instance. Whoever kept a
        // reference to the old one still sees its old contents.
        Only<TreeManager>.Clear();
        _ = new TreeManager();
    }

    /// <summary>
    /// Equality compares param by reference, as with any array in a record: two functions with
    /// equal numbers in separate arrays are not equal.
    /// </summary>
    public readonly record struct TreeFunction(TreeFunctionType type, int[] param, GameRewards rewards);

    public readonly record struct WarteringItem(int rate, GameRewards reward);

    public readonly record struct SPlushChallengeStep(int stage, int step);
}
