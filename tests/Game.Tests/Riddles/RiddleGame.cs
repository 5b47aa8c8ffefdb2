using Game.Config;
using Game.Modes;
using Game.Tests.Hud;

namespace Game.Tests.Riddles;

/// <summary>A player on the map, to whom the first three riddles have come.</summary>
public abstract class RiddleGame : HudGame
{
    protected static RiddleManager Riddles => RiddleManager.Instance!;

    protected static Riddle First => Riddles[1];

    /// <summary>Wins the stages of the open riddle, and has stars enough for its boxes.</summary>
    protected static void Solve()
    {
        LocalUser.Current.StageStars.Set([.. Enumerable.Repeat(3, LocalUser.Current.FinishedStageCount)]);
        for (int part = 1; part <= RiddleManager.LEVEL_NUM; part++)
        {
            Win(part, stars: 1);
        }
    }

    protected static void Win(int part, int stars, int score = 100)
    {
        Riddles.EnterSubLevel(part);
        Riddles.PassCurrentSubLevel(stars, score);
    }

    /// <summary>Starts again so many hours later.</summary>
    protected void KillAndStart(double hours = 0)
    {
        Loop.Tick();
        Kill();
        GameClock.Current.MoveCalendar(TimeSpan.FromHours(hours));
        Start();
        PlayUntil("UILogin");
        MakeHudAndMap();
    }
}
