using Game.Config;

namespace Game.Events;

/// <summary>What the chase and the collection, which share the week between them, have in common.</summary>
internal static class WeeklyEvents
{
    /// <summary>The most entries that one of their rewards may have.</summary>
    public const int Cells = 5;

    private const int StagesWithoutEvents = 30;

    public static int LastStage => CapsConfig.TotalStageCount - StagesWithoutEvents;

    public static int NewestStage => LocalUser.Current.StageAvailableCount;

    /// <summary>From 1 for Monday to 7 for Sunday.</summary>
    public static int WeekdayOf(DateTime day) => day.DayOfWeek == DayOfWeek.Sunday ? 7 : (int)day.DayOfWeek;
}
