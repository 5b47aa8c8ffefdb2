using Game.Board;
using Game.IngameUi;

namespace Game.Offers;

/// <summary>How close a lost game came to its goals.</summary>
public sealed class Shortfall(IEnumerable<Shortfall.Gap> goals)
{
    private const int Few = 3;

    /// <summary>One for each goal of the stage, met or not.</summary>
    public IReadOnlyList<Gap> Goals { get; } = [.. goals.Where(goal => goal.Wanted > 0)];

    /// <summary>All goals weigh the same, however much they want. Rounded down, so that a loss never reads 100.</summary>
    public int Percent => Goals.Count == 0 ? 0 : (int)Goals.Average(goal => 100.0 * (goal.Wanted - goal.Missing) / goal.Wanted);

    /// <summary>The one goal that is open, if it lacks only a few: worth asking twice before it is given up.</summary>
    public Gap? NearMiss => Goals.Where(goal => goal.Missing > 0).ToArray() is [{ Missing: <= Few } only] ? only : null;

    public static Shortfall Of(BoardGame game)
    {
        ReadOnlyStage stage = game.Area.Stage;
        return new(Goal.AllOf(stage).Select((goal, slot) =>
            new Gap(stage.CollectColors[slot], goal.Picture, goal.Count, Math.Max(0, goal.Count - game.Area.PlayingStageData.CollectCount[slot]))));
    }

    public sealed record Gap(TBlockColor Kind, string Picture, int Wanted, int Missing);
}
