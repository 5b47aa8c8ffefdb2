using Engine.Scenes;
using Engine.Templates;
using Foundation;

namespace Engine.Motion;

/// <summary>
/// Plays one clip on all children of an object, one after the other: letters that fall into their places,
/// rewards that appear in a row. It begins whenever it is shown.
/// </summary>
public sealed class Cascade : Component, IChecked
{
    [NotCopied]
    private readonly List<ClipRun> _runs = [];

    [NotCopied]
    private double _time;

    public Clip Clip { get; set; } = new();

    /// <summary>The object whose children move; its own, if none is named.</summary>
    public Node? Group { get; set; }

    /// <summary>Seconds until the first child moves.</summary>
    public float Delay { get; set; }

    /// <summary>Seconds from one child to the next.</summary>
    public float Step { get; set; } = 0.05f;

    /// <summary>False once the last child has arrived; what loops never does.</summary>
    public bool IsPlaying => Running && _runs.Count > 0 && (Loops || _time < TimeOf(_runs.Count - 1) + _runs[^1].Duration);

    public override TickPhase Phase => TickPhase.Motion;

    private bool Loops => Clip.Style == PlayStyle.Loop;

    void IChecked.Check(Action<string> report)
    {
        foreach (Node child in (Group ?? Node).Children)
        {
            Clip.Check(child, report);
        }
    }

    protected override void OnEnable()
    {
        _runs.Clear();
        _time = 0;
        foreach (Node child in (Group ?? Node).Children)
        {
            _runs.Add(new ClipRun(child, Clip));
        }

        Show(leaps: true);
    }

    protected override void OnTick()
    {
        if (IsPlaying)
        {
            _time += Ticks.Seconds;
            Show(leaps: false);
        }
    }

    private double TimeOf(int child) => Delay + (child * Step);

    /// <summary>Who still waits for its turn looks as the clip begins.</summary>
    private void Show(bool leaps)
    {
        for (int i = 0; i < _runs.Count; i++)
        {
            ClipRun run = _runs[i];
            double time = Math.Max(0, _time - TimeOf(i));
            run.Apply(Loops ? time % run.Duration : Math.Min(time, run.Duration), 1, leaps);
        }
    }
}
