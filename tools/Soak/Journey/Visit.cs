using Foundation;
using Game.App;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Play;

namespace Tools.Soak;

/// <summary>The traveller from one start of the game until nothing is left to do: looks at the screen, does one thing, and looks again.</summary>
internal sealed class Visit(Mind mind, Diary diary, MyRandom chance)
{
    private const double Glance = 0.2;

    /// <summary>Seconds that the traveller takes before the next deed.</summary>
    private const double Breath = 0.8;

    /// <summary>A window that was never seen before is read first.</summary>
    private const double Reading = 2.5;

    /// <summary>For so many seconds the map must stay free before the traveller believes that nothing more comes.</summary>
    private const double Lingering = 3;

    private BoardPlay? _board;

    private static UIWindowManager? Screen => GlobalVars.InitFinished && !GlobalVars.IsLoading ? UIWindowManager.Singleton : null;

    private static bool IsOnFreeMap => MapHand.IsOnFreeMap && !Windows.IsVisible<UIFTUE>() && UIChallengeList.Shown is null;

    public IEnumerable<string> Lines()
    {
        for (double idle = 0; idle < Lingering;)
        {
            string? deed = Screen is { } screen ? FollowLesson() ?? AnswerWindow(screen) ?? PlayBoard() ?? Errands.InOpenMenu() ?? RunErrand() : null;
            if (deed is not null)
            {
                yield return deed;
            }

            yield return Finger.Wait(deed is null ? Glance : Breath);
            idle = deed is null && IsOnFreeMap && mind.NextErrand is null ? idle + Glance : 0;
        }
    }

    private static string? FollowLesson() => Finger.Press(LessonWindow.Current?.Awaited);

    private string? AnswerWindow(UIWindowManager screen)
    {
        foreach ((string name, Habit[] habits) in Habits.OfWindow)
        {
            if (screen.GetUIWindow(name) is not { uiWindowState: UIWindowStateEnum.Show, Visible: true } window)
            {
                continue;
            }

            if (diary.Meet(name))
            {
                return Finger.Wait(Reading);
            }

            foreach (Habit habit in habits.Where(mind.Wants))
            {
                if (habit.Deed(window) is { } deed)
                {
                    mind.Did(habit);
                    return deed;
                }
            }
        }

        return null;
    }

    private string? PlayBoard()
    {
        if (StageTry.Current is not { IsAlive: true } stage || Windows.Front is not null)
        {
            return null;
        }

        if (mind.LastTry != stage)
        {
            mind.LastTry = stage;
            _board = new BoardPlay(stage, mind.PlayerWith(chance.Next(0, int.MaxValue)));
            diary.NoteTry();
        }

        return _board!.NextDeed();
    }

    private string? RunErrand()
    {
        if (!IsOnFreeMap || mind.NextErrand is not { } errand)
        {
            return null;
        }

        if (Finger.Press(errand.Button()) is not { } press)
        {
            return errand.Approach();
        }

        mind.SetOutOn(errand);
        diary.EndOpening();
        return press;
    }
}
