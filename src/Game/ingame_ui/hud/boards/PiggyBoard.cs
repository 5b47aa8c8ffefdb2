/*
 * Shows the piggy bank's picture and coins, and a countdown only while it is full. Fill takes over
 * the manager's state at each refresh, and Tick runs the time and the repeated hops of a full
 * bank. Both kinds of hop go through Hop, which also restarts the wait for the next.
 */
using Engine.Motion;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Map;
using Game.Rewards;

namespace Game.IngameUi;

/// <summary>The piggy bank and its coins. It hops when it has got some, and now and then while it is full.</summary>
internal sealed class PiggyBoard(UIHud hud) : HudBoard(hud, "PiggyBoard", "PiggyBtn")
{
    private const float FirstHop = 0.5f;
    private const double SecondsBetweenHops = 12;

    private readonly Sprite _icon = hud.Get<Sprite>("PiggyIcon");
    private readonly Label _coins = hud.Get<Label>("PiggyCoin");
    private readonly BoardTime _time = new(hud.Get<Label>("PiggyCountDown"), mostDays: 2, "Piggy_Day");
    /// <summary>
    /// It sits on the board's own object, where the base would look for the pulse.
    /// </summary>
    private readonly TweenScale _hop = hud.Get<TweenScale>("PiggyBoard");
    private double _sinceHop;

    private static PiggyManager Piggy => PiggyManager.Instance!;

    public override void OnClick() => Windows.Open<UIPiggyInfo>();

    /// <summary>Its tween is the hop.</summary>
    public override void Pulse(bool on)
    {
    }

    protected override bool CheckOpen()
    {
        PiggyManager.Instance?.IsCanOpenPiggy();
        return PiggyManager.Instance is { IsPiggyOpen: true };
    }

    protected override void Fill()
    {
        // The check keeps a refresh from queueing the window again while it is already in sight.
        if (Piggy.IsClearCountDown && !Windows.IsVisible<UIPiggyClear>())
        {
            MapPopManager.Queue<UIPiggyClear>();
        }

        if (Piggy.IsCoinAdd || Piggy.IsPiggyFull())
        {
            Hop(FirstHop);
        }

        // Cleared only after the hop was decided, so that the same coins don't make it hop at the
        // next refresh.
        Piggy.IsCoinAdd = false;
        _icon.Picture = $"Hud{PiggyFigure.PictureOf(Piggy.Tier)}";
        _coins.Text = Piggy.GetCoinText();
        _time.Node.Active = Piggy.IsPiggyFull();
    }

    protected override void Tick()
    {
        if (!Piggy.IsPiggyFull())
        {
            return;
        }

        CountDown(_time, Piggy.GetCountDown());
        // Counts from the last hop of either kind, so one caused by a refresh puts the next off by
        // 12 seconds.
        if ((_sinceHop += Ticks.Seconds) >= SecondsBetweenHops)
        {
            Hop(0);
        }
    }

    private void Hop(float delay)
    {
        _sinceHop = 0;
        _hop.Delay = delay;
        _hop.Restart();
    }
}
