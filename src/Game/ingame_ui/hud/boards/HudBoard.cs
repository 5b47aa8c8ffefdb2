using Engine.Motion;
using Engine.Scenes;
using Game.App;
using Game.BoardView;

namespace Game.IngameUi;

/// <summary>A feature's place on the HUD. It mirrors the feature's manager and keeps nothing of its own.</summary>
internal abstract class HudBoard
{
    private readonly NumberDrawer? _count;
    private readonly Node? _aim;

    /// <param name="name">Its object; <paramref name="button"/> lies below it.</param>
    protected HudBoard(UIHud hud, string name, string button)
    {
        Node = hud.Child(name);
        Node.Active = false;
        _count = Node.GetBelow<NumberDrawer>();
        _aim = Node.Find("Aim");
        hud.OnClickWithoutWindow(button, OnClick);
    }

    public Node Node { get; }

    /// <summary>Its feature is. A board that closes can still be seen for a moment.</summary>
    public bool IsOpen
    {
        get;
        protected set
        {
            field = value;
            Node.Show(value);
        }
    }

    /// <summary>Something waits behind it.</summary>
    public bool Calls => IsOpen && IsCollectable;

    /// <summary>Nothing waits behind it, but it asks for a look while no other calls.</summary>
    public virtual bool Reminds => false;

    protected virtual int NoticeCount => 0;

    protected virtual bool IsCollectable => false;

    /// <summary>It carries the attention mark.</summary>
    protected virtual bool IsMarked => IsCollectable;

    public void Refresh()
    {
        IsOpen = CheckOpen();
        if (!IsOpen)
        {
            return;
        }

        Fill();
        _aim?.Active = IsMarked;
        int notices = NoticeCount;
        _count?.Node.Active = notices > 0;
        _count?.SetNumberRapid(notices);
        Tick();
    }

    /// <summary>Once a tick while the boards are shown. It must make no garbage.</summary>
    public virtual void Update()
    {
        if (IsOpen)
        {
            Tick();
        }
    }

    public virtual void Pulse(bool on)
    {
        TweenScale? pulse = Node.Get<TweenScale>();
        if (!on)
        {
            pulse?.StopAtStart();
        }
        else if (pulse is { Enabled: false })
        {
            pulse.Restart();
        }
    }

    public abstract void OnClick();

    /// <summary>Lets the feature look at its calendar, and says whether it is open.</summary>
    protected abstract bool CheckOpen();

    /// <summary>Writes what changes only with a refresh.</summary>
    protected virtual void Fill()
    {
    }

    /// <summary>Writes what runs.</summary>
    protected virtual void Tick()
    {
    }

    /// <summary>When the time is up the feature is asked, once, what becomes of the board.</summary>
    protected void CountDown(BoardTime time, TimeSpan left)
    {
        if (time.Show(left))
        {
            Refresh();
        }
    }
}
