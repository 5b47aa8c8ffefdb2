using Engine.Motion;
using Engine.Scenes;
using Foundation;
using Game.BoardView;
using Game.Booking;

namespace Game.IngameUi;

/// <summary>A face of the result. It tells an outcome bit by bit, can be hurried, and needs no game behind it.</summary>
public abstract class TimedBoard : Component
{
    /// <summary>So many ticks pass in one when it is hurried.</summary>
    private const int HurriedPace = 5;

    [NotCopied]
    private readonly DelayedActions _toCome = new();

    [NotCopied]
    private EffectScope? _effects;

    private int _time;
    private int _pace;

    public override TickPhase Phase => TickPhase.Behaviour;

    public bool IsPlaying => !_toCome.IsEmpty;

    protected EffectScope Effects => _effects ??= new EffectScope(Node);

    /// <summary>Shows the outcome as it stands when all is told.</summary>
    public void Settle(StageOutcome outcome)
    {
        Stop();
        Fill(outcome);
    }

    /// <summary>Tells it from the beginning.</summary>
    public void Play(StageOutcome outcome)
    {
        Settle(outcome);
        _time = 0;
        _pace = 1;
        Begin(outcome);
    }

    public void Hurry() => _pace = HurriedPace;

    /// <summary>Nothing more is seen or heard of what was to come.</summary>
    public void Stop()
    {
        _toCome.Clear();
        _effects?.Clear();
    }

    protected abstract void Fill(StageOutcome outcome);

    /// <summary>Hides what is still to be told, and says when it is.</summary>
    protected abstract void Begin(StageOutcome outcome);

    /// <param name="seconds">Since the beginning.</param>
    protected void At(double seconds, Action action) => _toCome.Add(Ticks.FromSeconds(seconds), action);

    protected Node Child(string path) => Node.Find(path) ?? throw new InvalidOperationException($"{Node} lacks {path}");

    protected T Child<T>(string path)
        where T : Component => Child(path).Get<T>() ?? throw new InvalidOperationException($"{Child(path)} lacks a {typeof(T).Name}");

    protected void Sound(string name) => Scene.Services.Sounds?.PlaySound(name);

    /// <summary>Shows an object at rest, whatever it was doing.</summary>
    protected static void Rest(Node node, bool shown)
    {
        node.Get<ClipPlayer>()!.Stop();
        node.Get<ClipPlayer>()!.ShowStart("Rest");
        node.Active = shown;
    }

    protected static void Act(Node node, string clip)
    {
        node.Active = true;
        node.Get<ClipPlayer>()!.ShowStart(clip);
        node.Get<ClipPlayer>()!.Play(clip);
    }

    protected override void OnTick()
    {
        _time += _pace;
        _toCome.Run(_time);
    }

    protected override void OnDestroy() => Stop();
}
