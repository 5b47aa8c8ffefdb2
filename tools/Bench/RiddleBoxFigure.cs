using Foundation;
using Game.App;
using Game.Config;
using Game.Modes;

namespace Tools.Bench;

/// <summary>Bytes that a tick and a picture leave behind before a riddle's box that counts down; the median.</summary>
internal static class RiddleBoxFigure
{
    public static double Measure()
    {
        using var game = new GameOnMap();
        LocalUser user = LocalUser.Current;
        user.FinishedStageCount = user.StageAvailableCount - 1;
        Array.Fill(user.RiddleStars, 3);
        user.SumStars();
        Windows.CloseFront();
        if (!RiddleManager.Instance!.OnRiddleStageClick(1) || !RiddleManager.Instance.OpenCurrentBox())
        {
            throw new InvalidOperationException("The first riddle's box doesn't open");
        }

        // The first minute brings each digit once.
        game.Wait(60);
        return Figure.Median([.. Enumerable.Range(0, 30 * Ticks.PerSecond).Select(_ => game.Play())]);
    }
}
