using Game.Events;

namespace Player.Tests.Festivals;

/// <summary>A player at stage 15 with 100 coins, on a day of the tests' choice.</summary>
public abstract class FestivalTest : PlayerTest
{
    protected const string InHalloween = "2026-10-20";
    protected const string InAdvent = "2026-12-10";

    protected static FestivalManager Manager => FestivalManager.Instance!;

    protected static HalloweenActivity Halloween => Manager.halloweenActivity!;

    protected static ChristmasActivity Christmas => Manager.christmasActivity!;

    /// <summary>Sets the machine's clock to the beginning of that day.</summary>
    protected static void TurnTo(string day) => GameClock.Current.MoveCalendar(DateOnly.Parse(day).ToDateTime(default) - GameClock.Current.Utc);

    protected void StartOn(string day, params (string Key, int Value)[] saved)
    {
        TurnTo(day);
        Start([("StageAvailableCount", 15), ("FinishedStageCount", 14), ("StageFTUEFinished", 15), ("Coins", 100), .. saved]);
    }
}
