/*
 * Replays one named effect every two seconds under Layer. Show only stores the choice, arranges
 * the stage and resets the countdown; OnTick does the playing, through a scope that it makes on
 * first use and clears before each round.
 */
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.BoardView;

/// <summary>Plays one named effect over and over, inside its own frame, and anew when it is tapped.</summary>
public sealed class EffectSample : Component
{
    private const int TicksPerRound = 2 * Ticks.PerSecond;
    private const float FlightScale = 0.42f;
    private const float ParticleScale = 0.6f;

    private static readonly Rgba Tint = Rgba.Parse("#f0352f");

    [NotCopied]
    private EffectScope? _scope;

    [NotCopied]
    private string _name = "";

    private EffectKind _kind;
    /// <summary>
    /// At 0 or below, the next tick plays. Show and a tap set it to 0 rather than play at once.
    /// </summary>
    private int _ticksLeft;

    /// <summary>What the effects live under.</summary>
    public Node Layer { get; set; } = null!;

    /// <summary>What an attachment plays on.</summary>
    public Node Thing { get; set; } = null!;

    public Node Start { get; set; } = null!;

    public Node Goal { get; set; } = null!;

    public Label Caption { get; set; } = null!;

    public override TickPhase Phase => TickPhase.Behaviour;

    public void Show(EffectKind kind, string name)
    {
        _scope?.Clear();
        _kind = kind;
        _name = name;
        _ticksLeft = 0;
        Caption.Text = name;
        Thing.Active = kind == EffectKind.Attachment;
        Start.Active = Goal.Active = kind == EffectKind.Flight;
        Layer.Scale = new(kind == EffectKind.Flight ? FlightScale : kind == EffectKind.Particles ? ParticleScale : 1);
    }

    protected override void OnStart() => Node.Get<Button>()?.OnClick = () => _ticksLeft = 0;

    protected override void OnDisable() => _scope?.Clear();

    protected override void OnTick()
    {
        // An empty name leaves the countdown untouched. After a round the count drops to 0 on
        // exactly the TicksPerRound-th tick, so rounds lie two full seconds apart.
        if (_name.Length == 0 || --_ticksLeft > 0)
        {
            return;
        }

        _ticksLeft = TicksPerRound;
        _scope ??= new EffectScope(Layer) { Silent = true };
        // Ends what is left of the last round, since a looping effect would otherwise pile up with
        // every replay.
        _scope.Clear();
        switch (_kind)
        {
            case EffectKind.Flight:
                _scope.AddFlyEffect(EffectSprite.GameElemSprite, "Item5", _name, Start, Goal);
                break;
            case EffectKind.Attachment:
                _scope.AddTweenerAnim(_name, Thing);
                break;
            default:
                _scope.AddEffect(_name, Layer, color: Tint);
                break;
        }
    }
}
