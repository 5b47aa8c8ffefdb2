/*
 * Binds each named button below its node to one effect when it starts: camera effects go through
 * the shared CameraEffectManager, flights through a scope of its own. Flights from repeated
 * presses may overlap, as the scope is cleared only when the component is disabled, together with
 * the camera effects.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.OutOfReach;

namespace Game.BoardView;

/// <summary>Gives the buttons of a gallery page the camera effects, and the flights that have no curve, to set off on a board.</summary>
public sealed class EffectButtons : Component
{
    private const int Goods = 6;

    [NotCopied]
    private readonly EffectScope _scope = new();

    private bool _bars;

    /// <summary>Carries the camera that sees the board.</summary>
    public Node World { get; set; } = null!;

    /// <summary>Where things happen.</summary>
    public Node Piece { get; set; } = null!;

    public Node Goal { get; set; } = null!;

    public override TickPhase Phase => TickPhase.Behaviour;

    private static CameraEffectManager Cameras => CameraEffectManager.Singleton;

    protected override void OnStart()
    {
        GlobalVars.cameraGame = World;
        Bind("Shake", () => Cameras.AddShakeCameraEffect(0.06f, 0.06f, 15, 0.4f));
        Bind("Waves", () => Cameras.AddShockWavesEffect(Piece));
        Bind("Twirls", () => Cameras.AddShpereEffect(Piece));
        Bind("Rush", () => Cameras.AddForcusEffect(Piece, 0.2f, 0.4f, 0.15f));
        // Reads the state at the moment of the press, so one button both blurs and clears.
        Bind("Blur", () => Cameras.BlurGameArea(!Cameras.Blured, false, !Cameras.Blured));
        Bind("Bars", SwitchBars);
        Bind("Zoom", () => World.GetOrAdd<UICameraShaker>().Shake(0.4f, 0.12f, 1));
        Bind("Attractor", Collect);
        Bind("Straight", Shoot);
    }

    protected override void OnDisable()
    {
        _scope.Clear();
        CameraEffectManager.Singleton.Clear();
        CameraEffectManager.Singleton.EndBlurRapid();
    }

    /// <summary>
    /// Each name must exist below the node, or OnStart fails on the null button and the later ones
    /// stay unbound.
    /// </summary>
    private void Bind(string button, Action action) => Node.Find<Button>(button)!.OnClick = action;

    private void SwitchBars()
    {
        // Flipped before the choice, so the first press starts the bars and the second ends them.
        _bars = !_bars;
        (_bars ? (Action)Cameras.StartFrameEffect : Cameras.EndFrameEffect)();
    }

    private void Collect()
    {
        for (int i = 0; i < Goods; i++)
        {
            // The waits rise from 0.3 to 0.7 seconds, so the six goods set out one after another;
            // their starts lie 68 apart, from -136 to 204.
            var forces = new FlyAttractor { toTrans = Goal, attractorAcc = 400, gravity = 100, startAttractWaitTime = 0.3f + (0.08f * i), startSpeed = new(-40, 40) };
            var start = new FlyPoint(Piece, new Vector2(68 * (i - 2), 0));
            // Item and trail share the same forces and start. Only the item gets the callback, so
            // the goal's attachment is asked for once per item.
            _scope.AddFlyEffectWithAttractor(forces, "Item5", start, () => _scope.AddTweenerAnim("ShowBoxTimeScale", Goal));
            _scope.AddFlyPartileWithAttractor(forces, "FlightTrail", start);
        }
    }

    private void Shoot()
    {
        _scope.AddFlyPartile("EatColorFlyEffect", Piece, Goal, 0.5f);
        _scope.AddFlyEffectWithScale(EffectSprite.UISIngleSprite, "IconCoin", Goal, Piece, Vector2.One, new Vector2(2), 1, 0, 0.6f, 0.5f);
        _scope.AddFloatEffect("HeartFull", Piece);
    }
}
