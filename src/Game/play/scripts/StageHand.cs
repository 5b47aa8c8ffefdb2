using System.Collections;
using System.Numerics;
using Engine.Scripts;
using Foundation;
using Game.App;
using Game.Board;

namespace Game.Play;

/// <summary>A script's finger on the board. It goes by cells, and through the screen as a player's does.</summary>
public sealed class StageHand(InputCommands hand)
{
    private const double Patience = 30;
    private const double SwipeTime = 0.08;

    /// <summary>The middle of a cell, in design units from the screen's left top corner.</summary>
    public static Vector2 PointOf(StageTry stage, Position cell) => UIWindowManager.Singleton.GameCamera.ToScreen(stage.View.GetTransPos(cell));

    /// <summary>Swipes as soon as the board waits for the player.</summary>
    public IEnumerator Swap(Position from, Position to) => WhenReady(stage => hand.Drag(PointOf(stage, from), PointOf(stage, to), SwipeTime));

    public IEnumerator Touch(Position cell) => WhenReady(stage => hand.Tap(PointOf(stage, cell)));

    /// <summary>The board stands in its place, rests, and takes a finger.</summary>
    public static bool IsReady(StageTry? stage) =>
        stage is { IsMoveAble: true, Game.Area.IsAtRest: true } && (stage.Game.IsTurnOver || stage.Lesson.Holds)
        && !stage.Lesson.IsAboutToSpeak && !BoardSlide.IsMoving(stage.View.Node);

    public static IEnumerator UntilReady()
    {
        for (int left = Ticks.FromSeconds(Patience); !IsReady(StageTry.Current); left--)
        {
            if (left == 0)
            {
                throw new ScriptException(StageTry.Current is { } stage ? $"the board takes no finger in {stage.Game.Flow}" : "no stage is played");
            }

            yield return null;
        }
    }

    private static IEnumerator WhenReady(Func<StageTry, IEnumerator> deed)
    {
        for (IEnumerator wait = UntilReady(); wait.MoveNext();)
        {
            yield return null;
        }

        for (IEnumerator finger = deed(StageTry.Current!); finger.MoveNext();)
        {
            yield return null;
        }
    }
}
