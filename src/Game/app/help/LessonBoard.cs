using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Board;
using Game.BoardView;
using Game.Config;

namespace Game.App;

/// <summary>
/// Shows a rule by playing it: a small stage on the real board, with the same few moves again and again for as
/// long as somebody looks.
/// </summary>
public sealed class LessonBoard : Component
{
    private const double TimeToLook = 0.6;
    private const double TimeToPoint = 0.4;
    private const float TimeToDrag = 0.18f;
    private const double TimeToLetGo = 0.22;
    private const double TimeToDeal = 0.35;

    [NotCopied]
    private IEnumerator<double>? _play;

    [NotCopied]
    private double _waitUntil;

    /// <summary>A file of content/stages, such as help/match.</summary>
    public string Stage { get; set; } = "";

    public GameBlockArea View { get; set; } = null!;

    /// <summary>Without any, the stage is dealt once and left alone.</summary>
    public List<LessonMove> Moves { get; } = [];

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>The game that is shown, once it has been dealt.</summary>
    internal BoardGame? Game => View.Game;

    protected override void OnDisable()
    {
        _play = null;
        _waitUntil = 0;
        View.Clear();
    }

    protected override void OnTick()
    {
        double now = Scene.Clock.TickTime;
        _play ??= Play();
        if (now >= _waitUntil && _play.MoveNext())
        {
            _waitUntil = now + _play.Current;
        }

        Game!.Tick();
    }

    private IEnumerator<double> Play()
    {
        StageData stage = StageFile.Read(ConfigFiles.FindBuiltIn(Stage)!, Stage, levelNum: 0);
        Node hand = Node.Find("Hand")!;
        hand.Active = false;
        Deal(stage);
        while (Moves.Count > 0)
        {
            yield return TimeToDeal + TimeToLook;
            foreach (LessonMove move in Moves)
            {
                hand.Active = true;
                hand.Position = PlaceOf(move.From);
                yield return TimeToPoint;

                Game!.Swap(CellOf(move.From), CellOf(move.To));
                TweenPosition.Begin(hand, TimeToDrag, PlaceOf(move.To));
                yield return TimeToLetGo;

                hand.Active = false;
                while (!View.IsAtRest)
                {
                    yield return 0;
                }

                yield return TimeToLook;
            }

            PlayAll("ResortOutAnim");
            yield return TimeToDeal;
            Deal(stage);
        }
    }

    private static Position CellOf(Vector2 cell) => new((int)cell.X, (int)cell.Y);

    private Vector3 PlaceOf(Vector2 cell) => View.Geometry.PlaceOf(CellOf(cell));

    private void Deal(StageData stage)
    {
        View.Show(new BoardGame(stage, stage.Seed, CapsConfig.Instance.BoardSettings));
        PlayAll("ResortInAnim");
        Game!.Start();
    }

    private void PlayAll(string clip)
    {
        foreach (Position cell in Game!.Area.Range)
        {
            View.Pieces.At(cell)?.EnableAndPlayAnim(clip);
        }
    }
}
