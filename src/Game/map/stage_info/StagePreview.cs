using Game.App;
using Game.Board;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Modes;

namespace Game.Map;

/// <summary>What the window before a stage says of it.</summary>
/// <param name="Goals">Without the empty slots.</param>
/// <param name="Score">What the first star takes; the goal of a stage that has no other.</param>
public sealed record StagePreview(int Stars, Goal[] Goals, int Score)
{
    public bool IsHard { get; init; }

    public bool IsRiddle { get; init; }

    public bool IsOfFestival { get; init; }

    /// <summary>Of the stage that the player has chosen.</summary>
    public static StagePreview Of(StageData? stage) =>
        new(StarsWon(), [.. Goal.AllOf(stage is null ? null : new ReadOnlyStage(stage)).Where(goal => goal.Count != 0)], stage?.StarScore[0] ?? 0)
        {
            IsHard = !GlobalVars.IsInRiddles && CapsConfig.IsHardStage(GlobalVars.CurStageNum),
            IsRiddle = GlobalVars.IsInRiddles,
            IsOfFestival = FestivalManager.Instance is { isFestivalMode: true },
        };

    private static int StarsWon() => FestivalManager.Instance switch
    {
        _ when GlobalVars.IsInRiddles => LocalUser.Current.RiddleStars.ElementAtOrDefault((RiddleManager.Instance?.GetCurrentRiddleId() ?? 0) - 1),
        { isFestivalMode: true } festival => festival.CurrentActivity?.GetStageStars(festival.GetCurrentStageId() - 1) ?? 0,
        _ => LocalUser.Current.StageStars.ElementAtOrDefault(GlobalVars.CurStageNum - 1),
    };
}
