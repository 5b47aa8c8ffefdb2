using Engine.Scenes;
using Engine.Templates;
using Foundation;

namespace Engine.Motion;

/// <summary>
/// Plays the named clips of its object, one at a time. A clip that doesn't exist counts as ended at
/// once, so nobody waits for it in vain.
/// </summary>
public sealed class ClipPlayer : Component, IChecked
{
    private const double Tiny = 1e-6;
    private const string EndCall = "the end of a clip";

    /// <summary>Seconds in which a clip that is cut short passes into its new beginning.</summary>
    private const float Turn = 0.06f;

    [NotCopied]
    private readonly Dictionary<Clip, ClipRun> _bound = [];

    [NotCopied]
    private readonly List<Waiting> _queue = [];

    [NotCopied]
    private readonly HashSet<string> _missing = [];

    [NotCopied]
    private ClipRun? _run;

    [NotCopied]
    private Action? _ended;

    [NotCopied]
    private double _time;

    [NotCopied]
    private bool _backward;

    [NotCopied]
    private double _fade;

    [NotCopied]
    private double _faded;

    [NotCopied]
    private long _since;

    [NotCopied]
    private double _speed;

    public List<Clip> Clips { get; } = [];

    /// <summary>The clip that begins with the object itself, such as an idle motion.</summary>
    public string AutoPlay { get; set; } = "";

    /// <summary>The second at which <see cref="AutoPlay"/> is entered, so that a group doesn't move as one.</summary>
    public float AutoPlayFrom { get; set; }

    public override TickPhase Phase => TickPhase.Motion;

    public bool Has(string name) => Find(name) is not null;

    /// <summary>Adds a clip, under another name if need be.</summary>
    public void AddClip(Clip clip, string? name = null) =>
        Clips.Add(name is null ? clip : new Clip { Name = name, Like = clip });

    public bool IsPlaying() => _run is not null || _queue.Count > 0;

    /// <summary>It plays, or waits for its turn.</summary>
    public bool IsPlaying(string name)
    {
        if (_run?.Clip.Name == name)
        {
            return true;
        }

        foreach (Waiting waiting in _queue)
        {
            if (waiting.Clip.Name == name)
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>
    /// Plays a clip in place of all others; if it plays already it goes on. <paramref name="ended"/> is
    /// called once when it is over, also when it is cut short.
    /// </summary>
    /// <param name="fade">Seconds in which the objects pass from how they look now into the clip.</param>
    public void Play(string name, Action? ended = null, float fade = 0)
    {
        if (Find(name) is not { } clip)
        {
            ReportMissing(name, ended);
            return;
        }

        if (_run?.Clip == clip)
        {
            _ended += ended;
            Guard.Run(EndCall, ForgetQueue());
            return;
        }

        Stop();

        // What was started by the end calls just made gives way, and ends together with this clip.
        ended = Forget() + ended;
        Start(new Waiting(clip, ended, fade));
    }

    /// <summary>Plays a clip from its start, and without a leap if it is under way, however often it is called.</summary>
    public void PlayAnew(string name)
    {
        float fade = IsPlaying(name) ? Turn : 0;
        Stop();
        Play(name, fade: fade);
    }

    /// <summary>Lets another clip take the place of the one that plays, and go on at the second which that has reached.</summary>
    public void GoOnWith(string name)
    {
        if (_run is not null && Find(name) is { } clip)
        {
            _run = Bind(clip);
            _run.Apply(_time, 1, leaps: true);
        }
    }

    /// <summary>Plays a clip after those that play now; behind one that loops it waits until that is stopped.</summary>
    public void PlayQueued(string name, Action? ended = null, float fade = 0.1f)
    {
        if (Find(name) is not { } clip)
        {
            ReportMissing(name, ended);
            return;
        }

        var waiting = new Waiting(clip, ended, fade);
        if (IsPlaying())
        {
            _queue.Add(waiting);
        }
        else
        {
            Start(waiting);
        }
    }

    /// <summary>Ends what plays and forgets what waits. The objects stay as they are.</summary>
    public void Stop() => Guard.Run(EndCall, Forget());

    /// <summary>Lets the clip that plays take so many seconds from its start to its end; 0 is its own time.</summary>
    public void FitInto(float seconds) => _speed = seconds > 0 && _run is not null ? _run.Duration / seconds : 1;

    /// <summary>Goes back to the first picture of the clip that plays, and on from there.</summary>
    public void Rewind()
    {
        if (_run is not null)
        {
            Begin(_run);
        }
    }

    /// <summary>Shows the first picture of a clip without playing it.</summary>
    public void ShowStart(string name)
    {
        if (Find(name) is { } clip)
        {
            Bind(clip).Apply(0, 1, leaps: true);
        }
        else
        {
            ReportMissing(name, ended: null);
        }
    }

    void IChecked.Check(Action<string> report)
    {
        Clips.ForEach(clip => clip.Check(Node, report));
        if (AutoPlay.Length > 0 && !Has(AutoPlay))
        {
            report($"there is no clip '{AutoPlay}'");
        }
    }

    protected override void OnStart()
    {
        if (AutoPlay.Length > 0 && !IsPlaying())
        {
            Play(AutoPlay);
            _time = AutoPlayFrom;
            _run?.Apply(_time, 1, leaps: true);
        }
    }

    protected override void OnTick()
    {
        if (_run is not { } run || _since == Scene.Clock.Tick)
        {
            return;
        }

        _faded += Ticks.Seconds;
        _time += _speed * (_backward ? -Ticks.Seconds : Ticks.Seconds);
        bool over = _backward ? _time < Tiny : _time > run.Duration - Tiny;
        bool wraps = over && run.Clip.Style == PlayStyle.Loop;
        if (wraps)
        {
            _time = run.Duration > Tiny ? Math.Max(0, _time - run.Duration) : 0;
        }
        else if (over)
        {
            _time = _backward ? 0 : run.Duration;
            _backward = !_backward;
        }

        run.Apply(_time, _faded < _fade ? (float)(_faded / _fade) : 1, wraps);
        if (over && run.Clip.Style == PlayStyle.Once)
        {
            End();
            StartNext();
        }
    }

    private void Start(Waiting next)
    {
        ClipRun run = Bind(next.Clip);
        _run = run;
        _ended = next.Ended;
        _fade = next.Fade;
        _speed = 1;
        if (_fade > 0)
        {
            run.Remember();
        }

        Begin(run);
    }

    private ClipRun Bind(Clip clip)
    {
        if (!_bound.TryGetValue(clip, out ClipRun? run) || !run.IsWhole)
        {
            _bound[clip] = run = new ClipRun(Node, clip);
        }

        return run;
    }

    private void Begin(ClipRun run)
    {
        _time = 0;
        _faded = 0;
        _backward = false;
        _since = Scene.Clock.Tick;
        run.Apply(0, _fade > 0 ? 0 : 1, leaps: true);
    }

    private void StartNext()
    {
        if (_run is null && _queue.Count > 0)
        {
            Waiting next = _queue[0];
            _queue.RemoveAt(0);
            Start(next);
        }
    }

    private void End()
    {
        Action? ended = _ended;
        _ended = null;
        _run = null;
        Guard.Run(EndCall, ended);
    }

    /// <summary>Lets go of what plays and what waits, and gives back who has to be told.</summary>
    private Action? Forget()
    {
        Action? ended = _ended + ForgetQueue();
        _ended = null;
        _run = null;
        return ended;
    }

    private Action? ForgetQueue()
    {
        Action? ended = null;
        foreach (Waiting waiting in _queue)
        {
            ended += waiting.Ended;
        }

        _queue.Clear();
        return ended;
    }

    private Clip? Find(string name)
    {
        foreach (Clip clip in Clips)
        {
            if (clip.Name == name)
            {
                return clip;
            }
        }

        return null;
    }

    private void ReportMissing(string name, Action? ended)
    {
        if (_missing.Add(name))
        {
            Log.Warning("clip missing", ("clip", name), ("object", Node.ToString()));
        }

        Guard.Run(EndCall, ended);
    }

    private readonly record struct Waiting(Clip Clip, Action? Ended, float Fade);
}
