using Engine.Drawing;
using Engine.Loop;
using Engine.Scenes;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Map;

namespace Tools.Bench;

/// <summary>
/// events_allocated_per_tick: bytes that a tick and a picture leave behind on the map while Christmas and the
/// chase's key count down on its HUD; the median. festival_allocated_per_tick: the same on the festival's own map.
/// </summary>
internal static class EventsFigure
{
    private const int MeasuredTicks = 500;

    private static readonly DateTime Advent = new(2026, 12, 7, 9, 0, 0, DateTimeKind.Utc);

    public static void Print()
    {
        Scene scene = MemoryFigure.CreateScene();
        var loop = new MainLoop(scene);
        var renderer = new Renderer(scene);
        scene.Services.Clock.MoveCalendar(Advent - scene.Services.Clock.Utc);
        DirectoryInfo save = Directory.CreateTempSubdirectory();
        DB.Open(save.FullName);
        DB.SetInt("StageAvailableCount", 42);
        DB.SetInt("FinishedStageCount", 41);
        _ = new ChasingDay { State = ChasingState.GetBox, IsHadBox = true, KeyGenerateTimes = 1, StartStageId = 39, StartLimitDate = Advent };
        var game = new TamsyAppLaucher(scene, loop);
        game.Start(save.FullName);
        Play();
        MapPopManager.ClearMapPopWindow();
        UILogin.EnterGame(() => Windows.Get<UILogin>().HideWindow(false));

        Figure.Print("events_allocated_per_tick", Measure());
        if (ChasingManager.Instance is not { IsActive: true, KeyStage: > 0 })
        {
            throw new InvalidOperationException("No key was counting down");
        }

        FestivalManager.Instance!.ShowFestivalMap();
        Figure.Print("festival_allocated_per_tick", Measure());
        game.Quit();
        save.Delete(recursive: true);

        double Measure()
        {
            Play();
            MapPopManager.ClearMapPopWindow();
            Windows.CloseFront();
            return Figure.Median(Play());
        }

        double[] Play() =>
        [
            .. Enumerable.Range(0, MeasuredTicks).Select(_ =>
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                loop.Tick();
                renderer.Compose(0.5f);
                return (double)(GC.GetAllocatedBytesForCurrentThread() - before);
            }),
        ];
    }
}
