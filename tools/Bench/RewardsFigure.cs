using Engine.Drawing;
using Engine.Loop;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Rewards;

namespace Tools.Bench;

/// <summary>
/// rewards_allocated_per_tick: bytes that a tick and a picture leave behind on a resting map, while a full piggy
/// bank, the streak and an offer run on its HUD; the median.
/// rewards_ticks_with_garbage: of a hundred such ticks, how many leave any.
/// </summary>
internal static class RewardsFigure
{
    private const int Stage = 33;

    private static readonly string[] Boards = ["PiggyBtn", "WinningBtn", "GiftBagBtn"];

    public static void Print()
    {
        Scene scene = MemoryFigure.CreateScene();
        var loop = new MainLoop(scene);
        var renderer = new Renderer(scene);
        DirectoryInfo save = Directory.CreateTempSubdirectory();
        DB.Open(save.FullName);
        DB.SetInt("StageAvailableCount", Stage);
        DB.SetInt("FinishedStageCount", Stage - 1);
        DB.SetInt($"FtueType_{(int)FtueType.Map}", Stage);
        DB.SetInt("KEY_PIGGY_TYPE", 2);
        DB.SetInt("KEY_PIGGY_COIN", 1000);

        // A streak begins on Saturdays.
        scene.Clock.MoveCalendar(TimeSpan.FromDays(DayOfWeek.Saturday - scene.Clock.Local.DayOfWeek));
        var game = new TamsyAppLaucher(scene, loop);
        game.Start(save.FullName);
        Play(10);
        GiftBagManager.Instance!.PopGift(GiftBagManager.PopPos.Login, null, fromHud: true);
        UILogin.EnterGame(() => Windows.Get<UILogin>().HideWindow(false));
        do
        {
            Windows.CloseFront();
            Play(3);
        }
        while (Windows.Front is not null || MapPopManager.HasMapPopWindow());

        if (Array.Find(Boards, board => HudManager.Instance!.GetHudTransform(board) is not { ActiveInTree: true }) is { } missing)
        {
            throw new InvalidOperationException($"The HUD doesn't show {missing}");
        }

        // The first minute brings each digit once.
        Play(60);
        double[] bytes = Play(30);
        Figure.Print("rewards_allocated_per_tick", Figure.Median(bytes));
        Figure.Print("rewards_ticks_with_garbage", 100.0 * bytes.Count(left => left > 0) / bytes.Length);
        game.Quit();
        save.Delete(recursive: true);

        double[] Play(int seconds) =>
        [
            .. Enumerable.Range(0, seconds * Ticks.PerSecond).Select(_ =>
            {
                long before = GC.GetAllocatedBytesForCurrentThread();
                loop.Tick();
                renderer.Compose(0.5f);
                return (double)(GC.GetAllocatedBytesForCurrentThread() - before);
            }),
        ];
    }
}
