namespace Game.Play;

/// <summary>What a script or a test has ordered for the stages to come. Nothing is, in a player's game.</summary>
public sealed class ScriptedStages
{
    /// <summary>The number under which a file stands for all stages of a festival.</summary>
    public const int OfFestival = 0;

    private readonly Dictionary<int, (string File, int? Steps)> _standIns = [];
    private int? _seed;

    private static ScriptedStages Orders => Only<ScriptedStages>.GetOrCreate(static () => new ScriptedStages());

    /// <summary>Lets another file stand for a stage.</summary>
    /// <param name="file">Such as "mechanics/jelly".</param>
    /// <param name="steps">In place of the file's own.</param>
    public static void Replace(int number, string file, int? steps = null) => Orders._standIns[number] = (file, steps);

    /// <summary>Holds for the next try.</summary>
    public static void OrderSeed(int seed) => Orders._seed = seed;

    internal static (string File, int? Steps)? Find(int number) => Orders._standIns.TryGetValue(number, out (string, int?) standIn) ? standIn : null;

    internal static int? TakeSeed()
    {
        int? seed = Orders._seed;
        Orders._seed = null;
        return seed;
    }
}
