using Engine.Motion;
using Engine.Ui;

namespace Game.IngameUi;

/// <summary>Something that the player owns, as the HUD shows it: a picture that catches what flies to it, and a number that waits for that.</summary>
internal abstract class HudCounter(HudItem group, Sprite icon, Widget? addButton)
{
    /// <summary>Seconds for which it stays after the last landing, so that the sum can be read.</summary>
    private const double Linger = 0.5;

    private readonly ClipPlayer _answer = icon.Node.Get<ClipPlayer>()!;
    private double _catchesUntil;

    public HudItem Group => group;

    public Sprite Icon => icon;

    public HeldBack Held { get; } = new();

    public int Value => (int)Math.Max(Owned - Held.Amount, 0);

    public bool IsCatching => Timer.GetGameTimeSinceStartUp() < _catchesUntil;

    protected abstract int Owned { get; }

    public void CatchFor(double seconds) => _catchesUntil = Math.Max(_catchesUntil, Timer.GetGameTimeSinceStartUp() + seconds + Linger);

    /// <summary>The picture bounces, anew if it does already.</summary>
    public void Answer() => _answer.PlayAnew("Knock");

    /// <summary>Once a tick while it can be seen.</summary>
    public abstract void Update();

    /// <summary>Once a tick while it is away, or on its way out.</summary>
    public virtual void Rest()
    {
    }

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
