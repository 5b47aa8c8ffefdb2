using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.Board;
using Game.Config;

namespace Game.App;

/// <summary>
/// Shows a rule by playing it: a small stage on the real board, with the same few moves again and again for as
/// long as somebody looks.
/// </summary>
public sealed class LessonBoard : Component
{
    private const double TimeToLook = 0.8;
    private const double TimeToPoint = 0.4;
    private const float TimeToDrag = 0.24f;
    private const double TimeToLetGo = 0.32;
    private const double TimeToDeal = 0.35;

    [NotCopied]
    private LessonView? _view;

    [NotCopied]
    private BoardGame? _game;

    [NotCopied]
    private IEnumerator<double>? _play;

    [NotCopied]
    private double _waitUntil;

    /// <summary>A file of content/stages/help.</summary>
    public string Stage { get; set; } = "";

    public List<LessonMove> Moves { get; } = [];

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>The game that is shown, once it has been dealt.</summary>
    internal BoardGame? Game => _game;

    protected override void OnEnable()
    {
        _play = null;
        _waitUntil = 0;
    }

    protected override void OnTick()
    {
        double now = Scene.Clock.TickTime;
        _play ??= Play();
        if (now >= _waitUntil && _play.MoveNext())
        {
            _waitUntil = now + _play.Current;
        }

        _game!.Tick();
        _view!.Follow(_game.Area.CurTime);
    }

    private IEnumerator<double> Play()
    {
        StageData stage = StageFile.Read(ConfigFiles.FindBuiltIn($"help/{Stage}")!, Stage, levelNum: 0);
        Node hand = Node.Find("Hand")!;
        while (true)
        {
            Deal(stage);
            yield return TimeToDeal + TimeToLook;
            foreach (LessonMove move in Moves)
            {
                hand.Active = true;
                hand.Position = PlaceOf(move.From);
                yield return TimeToPoint;

                _game!.Swap(CellOf(move.From), CellOf(move.To));
                TweenPosition.Begin(hand, TimeToDrag, PlaceOf(move.To));
                yield return TimeToLetGo;

                hand.Active = false;
                while (!_game.IsTurnOver)
                {
                    yield return 0;
                }

                yield return TimeToLook;
            }

            _view!.PlayAll("ResortOutAnim");
            yield return TimeToDeal;
        }
    }

    private static Position CellOf(Vector2 cell) => new((int)cell.X, (int)cell.Y);

    private static Vector3 PlaceOf(Vector2 cell) => new(LessonView.PlaceOf(CellOf(cell)), 0);

    private void Deal(StageData stage)
    {
        _view ??= new LessonView(Node);
        _view.Clear();
        _game = new BoardGame(stage, stage.Seed, CapsConfig.Instance.BoardSettings, player: null, _view);
        _view.Deal(_game);
        _view.PlayAll("ResortInAnim");
        _game.Start();
    }
}
