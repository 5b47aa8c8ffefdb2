using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.Shop;

/// <summary>
/// Something opens, by the clip "Open" of its object, and the goods leap out of it one after the other to where they
/// stood. It only shows: no rule waits for it, and a tap hurries it.
/// </summary>
public sealed class RewardCeremony : Component
{
    private const string Opening = "Open";

    /// <summary>What can be filled again shuts by this clip.</summary>
    private const string Closing = "Shut";

    private const float Leap = 0.42f;
    private const float Step = 0.09f;
    private const float Haste = 6;

    /// <summary>Seconds in which it passes from one clip into the next.</summary>
    private const float Passing = 0.2f;

    private readonly List<(Node Slot, Vector3 Place, Vector3 Size)> _slots = [];
    private Action? _layOut;
    private float _time;
    private float _speed;

    /// <summary>It was seen to open, and not hidden since.</summary>
    private bool _isOpen;

    private bool _isShutting;

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Its active children are the goods.</summary>
    public Node? Group { get; set; }

    /// <summary>Where they come from, seen from the group.</summary>
    public Vector2 From { get; set; }

    /// <summary>Seconds until it is open.</summary>
    public float Delay { get; set; }

    public Curve Way { get; set; } = Curve.Linear;

    public Curve Growth { get; set; } = Curve.Linear;

    /// <summary>Is heard when it opens.</summary>
    public string Sound { get; set; } = "";

    private ClipPlayer? Clips => Node.Get<ClipPlayer>();

    /// <summary>Starts anew. What is still open shuts first.</summary>
    /// <param name="layOut">
    /// Says which goods there are, and where they are to land. Other words and buttons come here too, while nobody can see them change.
    /// </param>
    public void Begin(Action? layOut = null)
    {
        _layOut = layOut;
        _isShutting = _isOpen && Clips?.Has(Closing) == true;
        if (_isShutting)
        {
            Clips!.Play(Closing, fade: Passing);
        }
        else
        {
            Open();
        }
    }

    public void Hurry()
    {
        _speed = Haste;
        Clips?.FitInto(Leap / 2);
    }

    /// <summary>The goods are taken.</summary>
    public void Leave()
    {
        Hurry();
        _slots.ForEach(static entry => entry.Slot.Get<GoodsSlot>()?.Leave());
        GlobalVars.Sounds?.PlaySound("ScoreGetStar");
    }

    protected override void OnCreate() => Node.Find<PressReceiver>("Hurry")?.OnPressFunc = Hurry;

    /// <summary>In the gallery no window begins it.</summary>
    protected override void OnStart()
    {
        if (_speed == 0)
        {
            Begin();
        }
    }

    protected override void OnDisable() => _isOpen = false;

    protected override void OnTick()
    {
        if (_isShutting)
        {
            if (Clips!.IsPlaying(Closing))
            {
                return;
            }

            _isShutting = false;
            Open();
        }

        bool closed = _time < Delay;
        _time += (float)Ticks.Seconds * _speed;
        _isOpen = _time >= Delay;
        if (closed && _isOpen)
        {
            GlobalVars.Sounds?.PlaySound(Sound);
        }

        Pose();
    }

    private void Open()
    {
        _slots.ForEach(entry =>
        {
            entry.Slot.Position = entry.Place;
            entry.Slot.Scale = entry.Size;
        });
        _layOut?.Invoke();
        _slots.Clear();
        _slots.AddRange(Group!.Children.Where(slot => slot.Active).Select(slot => (slot, slot.Position, slot.Scale)));
        _time = 0;
        _speed = 1;
        Clips?.Stop();
        Clips?.Play(Opening, fade: _isOpen ? Passing : 0);
        Pose();
    }

    private float Arrived(int slot) => Math.Clamp((_time - Delay - (slot * Step)) / Leap, 0, 1);

    private void Pose()
    {
        for (int i = 0; i < _slots.Count; i++)
        {
            (Node slot, Vector3 place, Vector3 size) = _slots[i];
            slot.Position = Vector3.Lerp(new Vector3(From, 0), place, Way.Evaluate(Arrived(i)));
            slot.Scale = size * Growth.Evaluate(Arrived(i));
        }
    }
}
