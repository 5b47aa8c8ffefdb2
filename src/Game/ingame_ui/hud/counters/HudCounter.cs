using Engine.Motion;
using Engine.Ui;

namespace Game.IngameUi;

/// <summary>Something that the player owns, as the HUD shows it: a picture that catches what flies to it, and a number that waits for that.</summary>
internal abstract class HudCounter(HudItem group, Sprite icon, Widget? addButton)
{
    /// <summary>Seconds for which it stays after the last landing when something else is to be seen there.</summary>
    private const double ShortLinger = 0.1;

    /// <summary>Seconds for which it stays after the last landing, so that the sum can be read.</summary>
    private const double Linger = 0.5;

    private readonly ClipPlayer _answer = icon.Node.Get<ClipPlayer>()!;
    private double _lastLanding;
    private int _inTheAir;
    private bool _isHurried;

    public HudItem Group => group;

    public Sprite Icon => icon;

    public HeldBack Held { get; } = new();

    public int Value => (int)Math.Max(Owned - Held.Amount, 0);

    /// <summary>Something is in the air to it.</summary>
    public bool Awaits => Timer.GetGameTimeSinceStartUp() < _lastLanding;

    public bool IsCatching => Timer.GetGameTimeSinceStartUp() < _lastLanding + (_isHurried ? ShortLinger : Linger);

    protected abstract int Owned { get; }

    /// <summary>It rolls faster, so that it can go soon after the last landing.</summary>
    protected bool IsHurried => _isHurried && IsCatching;

    /// <summary>It is there until so many pictures have landed.</summary>
    /// <param name="seconds">They need no longer, and less if they have to set out early.</param>
    public void Catch(int pictures, double seconds)
    {
        if (!IsCatching)
        {
            _isHurried = false;
            _inTheAir = 0;
        }

        _inTheAir += pictures;
        StayFor(seconds);
    }

    /// <summary>One of them is there.</summary>
    public void Land()
    {
        if (--_inTheAir == 0)
        {
            _lastLanding = Timer.GetGameTimeSinceStartUp();
        }
    }

    public virtual void Hurry() => _isHurried = true;

    /// <summary>The picture bounces, anew if it does already.</summary>
    public void Answer() => _answer.PlayAnew("Knock");

    /// <summary>Once a tick while it can be seen.</summary>
    public abstract void Update();

    /// <summary>Once a tick while it is away, or on its way out.</summary>
    public virtual void Rest()
    {
    }

    protected void StayFor(double seconds) => _lastLanding = Math.Max(_lastLanding, Timer.GetGameTimeSinceStartUp() + seconds);

    /// <summary>For a change that nothing flew for.</summary>
    protected void AnswerUnlessCatching()
    {
        if (!IsCatching)
        {
            Answer();
        }
    }

    /// <summary>The text moves aside for the button that gets more, as that comes.</summary>
    protected void LeaveRoom(Stick text) => text.Right = 14 + (addButton is { Running: true } ? 26 * addButton.Alpha : 0);
}
