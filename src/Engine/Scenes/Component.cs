namespace Engine.Scenes;

/// <summary>
/// What an object in the scene can do. Public settable properties are the fields that templates write
/// and clips change; all fields are copied with the object unless marked <see cref="NotCopiedAttribute"/>.
/// </summary>
public abstract class Component
{
    private bool _enabled = true;
    private bool _created;
    private bool _running;
    private bool _started;

    public Node Node { get; private set; } = null!;

    public Scene Scene => Node.Scene;

    public bool Destroyed { get; private set; }

    /// <summary>Stands in the list of its phase.</summary>
    internal bool Scheduled { get; set; }

    /// <summary>The component's own switch.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled != value)
            {
                _enabled = value;
                RefreshRunning();
            }
        }
    }

    /// <summary>Enabled, on an object that is active with all its parents.</summary>
    public bool Running => _running;

    /// <summary>The phase in which <see cref="OnTick"/> is called while the component runs.</summary>
    public virtual TickPhase Phase => TickPhase.None;

    /// <summary>Once, when the object with all its authored fields exists.</summary>
    protected virtual void OnCreate()
    {
    }

    /// <summary>Each time the component begins to run.</summary>
    protected virtual void OnEnable()
    {
    }

    /// <summary>Each time the component stops running, also before it is destroyed.</summary>
    protected virtual void OnDisable()
    {
    }

    /// <summary>Once, before the first tick; the creator's own calls have been made by then.</summary>
    protected virtual void OnStart()
    {
    }

    protected virtual void OnTick()
    {
    }

    protected virtual void OnDestroy()
    {
    }

    internal void Attach(Node node) => Node = node;

    internal void Create()
    {
        if (_created || Destroyed)
        {
            return;
        }

        _created = true;
        Guard(static it => it.OnCreate(), "creation");
        RefreshRunning();
    }

    internal void RefreshRunning()
    {
        bool running = _created && _enabled && !Destroyed && Node.ActiveInTree;
        if (running == _running)
        {
            return;
        }

        _running = running;
        if (running)
        {
            if (Phase != TickPhase.None)
            {
                Scene.Schedule(this);
            }

            Guard(static it => it.OnEnable(), "enabling");
        }
        else
        {
            Guard(static it => it.OnDisable(), "disabling");
        }
    }

    internal void Tick()
    {
        try
        {
            if (!_started)
            {
                _started = true;
                OnStart();
                if (!_running)
                {
                    return;
                }
            }

            OnTick();
        }
        catch (Exception exception)
        {
            Scene.ReportFailure(this, "tick", exception);
        }
    }

    internal void Dispose()
    {
        if (Destroyed)
        {
            return;
        }

        Destroyed = true;
        RefreshRunning();
        if (_created)
        {
            Guard(static it => it.OnDestroy(), "destruction");
        }
    }

    private void Guard(Action<Component> hook, string what)
    {
        try
        {
            hook(this);
        }
        catch (Exception exception)
        {
            Scene.ReportFailure(this, what, exception);
        }
    }
}
