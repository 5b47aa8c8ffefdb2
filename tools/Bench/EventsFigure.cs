using Game.App;
using Game.Events;

namespace Tools.Bench;

/// <summary>
/// events_allocated_per_tick: bytes that a tick and a picture leave behind on the map while Christmas and the
/// chase's key count down on its HUD; the median. festival_allocated_per_tick: the same on the festival's own map.
/// </summary>
internal static class EventsFigure
{
    public static void Print()
    {
        using BenchGame game = BenchGame.OnMap(Player.Chasing);

        // As if the box had been reached: only then a key lies ahead.
        var day = new ChasingDay();
        day.State.Value = ChasingState.GetBox;
        day.IsHadBox.Value = true;
        day.KeyGenerateTimes.Value = 1;
        day.StartStageId.Value = Player.Chasing.Stage - 3;
        day.StartLimitDate.Value = game.Scene.Clock.Utc;
        game.Do("wait 10", "enter map");
        Figure.Print("events_allocated_per_tick", Figure.Median(game.Play(seconds: 10)));
        if (ChasingManager.Instance is not { IsActive: true, KeyStage: > 0 })
        {
            throw new InvalidOperationException("No key was counting down");
        }

        FestivalManager.Instance!.ShowFestivalMap();
        game.Do("wait 10");
        Windows.CloseFront();
        Figure.Print("festival_allocated_per_tick", Figure.Median(game.Play(seconds: 10)));
    }
}
