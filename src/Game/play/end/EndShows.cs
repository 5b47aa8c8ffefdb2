using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Play;

/// <summary>What is seen and heard of the board when a try is decided.</summary>
internal static class EndShows
{
    private const double SweepInterval = 0.06;
    private const double SweepEnd = 0.4;
    private const float WonSlide = 0.6f;
    private const float LostSlide = 0.8f;
    private const double MusicRest = 2;

    /// <summary>The board leaves: at once, or when the sweep of a win has cleared it.</summary>
    public static void PlayEndGameAnim(StageTry stage, bool won)
    {
        if (won)
        {
            stage.After(((stage.Game.Area.Range.Width - 1) * SweepInterval) + SweepEnd, () => Leave(stage, WonSlide));
            return;
        }

        Leave(stage, LostSlide);
        if (GlobalVars.UseSFX && GlobalVars.Sounds is { } sounds)
        {
            sounds.PauseMusic(1);
            sounds.PlaySound("GameFailed");

            // Also when the try has ended by then.
            Timer.AddDelayFunc(MusicRest, () => sounds.UnpauseMusic(MusicRest));
        }
    }

    /// <summary>The bomb that has lost the game goes off, if one has.</summary>
    /// <returns>The seconds that this takes.</returns>
    public static double PlayTimeBombBombedAnimation(StageTry stage) =>
        stage.Game.FailReason is TGameFailReason.TimeBombIsBombed or TGameFailReason.StepLimitAndTimeBombIsBombed
            ? stage.View.Get<TimeBombShow>().PlayTimeBombBombedAnimation()
            : 0;

    /// <summary>Once it is out, no wider window may bring it back.</summary>
    private static void Leave(StageTry stage, float seconds)
    {
        BoardSlide.Out(stage.View.Node, seconds);
        stage.After(seconds, () => stage.View.Node.Active = false);
    }
}
