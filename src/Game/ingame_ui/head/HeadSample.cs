using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.BoardView;
using Game.Config;

namespace Game.IngameUi;

/// <summary>A head bar in the gallery, without a stage. Each tap on it is a move that collects and scores.</summary>
public sealed class HeadSample : Component
{
    private const int PointsOfAMove = 700;

    private static readonly int[] StarScores = [1500, 3500, 6000];

    [NotCopied]
    private readonly EffectScope _effects = new();

    [NotCopied]
    private ScoreBar? _score;

    /// <summary>Pictures and counts, such as "Item5:24 Item2:3".</summary>
    public string Goals { get; set; } = "";

    public int Steps { get; set; }

    public int Score { get; set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        var layout = HeadLayout.Of(GameEnviroment.Instance.CurSkin);
        var steps = new StepDisplay(Node);
        var goals = new GoalBoard(Node, layout, _effects);
        Goal[] wanted = [.. Goals.Split(' ').Select(goal => goal.Split(':')).Select(goal => new Goal(goal[0], goal[1].ToInt()))];
        goals.Reset(wanted);
        goals.Reveal();
        steps.Show(Steps, playing: true);
        _score = new ScoreBar(Node, layout, _effects);
        _score.Reset(StarScores);
        _score.Add(Score);

        Sprite board = Node.Find<Sprite>("TopBoard")!;
        board.Node.Add<BoxCollider>();
        board.Node.Add<Button>().OnClick = () =>
        {
            Steps = Math.Max(0, Steps - 1);
            steps.Show(Steps, playing: true);
            goals.Collect(Steps % wanted.Length);
            _score.Add(PointsOfAMove);
        };
    }

    protected override void OnTick() => _score?.Tick(Node.Find("Bottle")!);

    protected override void OnDestroy() => _effects.Clear();
}
