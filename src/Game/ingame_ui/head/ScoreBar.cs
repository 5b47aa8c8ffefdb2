using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.BoardView;

namespace Game.IngameUi;

/// <summary>The score, its bar, and the three marks on it. A star that is earned flies there from the board.</summary>
public sealed class ScoreBar
{
    private const int StarCount = 3;
    private const string DarkStar = "slot-star-star-small";
    private const string LitStar = "slot-star-star-big";

    /// <summary>Seconds between stars that are earned at once.</summary>
    private const float StarSpacing = 0.45f;

    /// <summary>A bow hangs from a point this high above the bar, and takes the middle of its picture.</summary>
    private const float BowRadius = 131;
    private const float BowSag = 15;
    private const float BowAngle = 80;
    private const float BowPart = 0.4f;

    /// <summary>Clear of the video's button below it.</summary>
    private const float BowLift = 5;

    private readonly EffectScope _effects;
    private readonly bool _isBow;
    private readonly Node _bar;
    private readonly Sprite _fill;
    private readonly NumberDrawer _number;
    private readonly ClipPlayer _clips;
    private readonly Sprite[] _marks;

    public ScoreBar(Node head, HeadLayout layout, EffectScope effects)
    {
        _effects = effects;
        _isBow = layout.HasScoreBow;
        _bar = head.Find("ProgressBar")!;
        _fill = head.Find<Sprite>("ScoreProgress")!;
        _number = head.Find<NumberDrawer>("ScoreNumber")!;
        _clips = _number.Node.Get<ClipPlayer>()!;
        _marks = [.. Enumerable.Range(1, StarCount).Select(number => _bar.Find<Sprite>($"Star{number}")!)];
        if (_isBow)
        {
            Dress(_bar.Get<Sprite>()!, "ScoreBowTrack");
            Dress(_fill, "ScoreBow");
            _bar.Position += new Vector3(0, BowLift, 0);
        }
    }

    /// <summary>A star has been earned and sets out.</summary>
    public event Action? StarEarned;

    /// <summary>A star has arrived on this mark.</summary>
    public event Action<Node>? StarLanded;

    public ScoreRoll Roll { get; private set; } = new(new int[StarCount]);

    public int LitStars => _marks.Count(mark => mark.Picture == LitStar);

    public IEnumerable<Node> Marks => _marks.Select(mark => mark.Node);

    /// <summary>Without a last threshold the marks stay as they are.</summary>
    public void Reset(IReadOnlyList<int> starScores)
    {
        Roll = new ScoreRoll(starScores);
        Show();
        for (int star = 0; star < StarCount && starScores[^1] > 0; star++)
        {
            _marks[star].Picture = DarkStar;
            Place(_marks[star].Node, Roll.MarkOf(star));
        }
    }

    public void Add(int points)
    {
        Roll.Add(points);
        _clips.Play("ScoreChange");
    }

    public void ShowTrueScore()
    {
        Roll.WriteTarget();
        Show();
    }

    /// <summary>The game is won: no star has to fly any more.</summary>
    public void Finish()
    {
        Roll.Finish();
        Show();
        foreach (Sprite mark in _marks.Take(Roll.Stars))
        {
            mark.Picture = LitStar;
        }
    }

    /// <param name="source">Where the latest points were made.</param>
    public void Tick(FlyPoint source)
    {
        int earned = Roll.Stars;
        if (Roll.Tick())
        {
            Show();
        }

        for (int star = earned; star < Roll.Stars; star++)
        {
            Fly(star, source, (star - earned) * StarSpacing);
        }
    }

    private static void Dress(Sprite sprite, string picture)
    {
        sprite.Picture = picture;
        sprite.UseNativeSize();
    }

    private void Show()
    {
        _number.SetNumberRapid(Roll.Written);
        _fill.Fill = _isBow && Roll.Part > 0 ? 0.5f + (BowPart * (Roll.Part - 0.5f)) : Roll.Part;
    }

    private void Place(Node mark, float part)
    {
        if (!_isBow)
        {
            int width = (int)_fill.Width;
            mark.Position = mark.Position with { X = (part * width) - (width / 2) };
            return;
        }

        var turn = new Vector3(0, 0, BowAngle * (part - 0.5f));
        mark.Parent!.Position = new Vector3(0, BowRadius - BowSag, 0);
        mark.Parent.Angles = turn;
        mark.Position = new Vector3(0, -BowRadius, 0);
        mark.Angles = -turn;
    }

    private void Fly(int star, FlyPoint source, float delay)
    {
        StarEarned?.Invoke();
        _effects.AddFlyEffect(
            EffectSprite.UISIngleSprite, LitStar, "InGameGetStar", $"ScoreGetStar{star + 1}", source, _marks[star].Node, startDelay: delay, callback: () => Land(_marks[star]));
    }

    private void Land(Sprite mark)
    {
        mark.Picture = LitStar;
        _effects.ClearOn(_bar);
        if (_effects.AddTweenerAnim("InGameGetStarHit", _bar)?.Find(mark.Node.Name) is { } shaken)
        {
            _effects.AddTweenerAnim("InGameGetStarHitScale", shaken);
        }

        StarLanded?.Invoke(mark.Node);
    }
}
