using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.Events;

/// <summary>The wheel that is seen and heard: its sectors, its lights, and the hand that ticks over the pegs. It decides nothing.</summary>
public sealed class PrizeWheel : Component
{
    private const string Chase = "lucklightrotate";
    private const float FirstFanAngle = 180;

    private WheelSpin? _spin;
    private Action? _stopped;
    private int _ticks;
    private double _stood;

    public override TickPhase Phase => TickPhase.Behaviour;

    public ClipPlayer? Lights { get; set; }

    public ClipPlayer? Hand { get; set; }

    /// <summary>The sector below the hand.</summary>
    public int Pointed => (((int)MathF.Round(-Node.Angle / WheelSpin.SectorAngle) % LuckyWheel.SectorCount) + LuckyWheel.SectorCount) % LuckyWheel.SectorCount;

    public void Show(IReadOnlyList<ActivityLuckyDrawReward> sectors, int multiple = 1)
    {
        Node fans = Node.Find("Fans")!;
        for (int k = 0; k < LuckyWheel.SectorCount; k++)
        {
            Node fan = fans.Children.ElementAtOrDefault(k) ?? fans.Children[0].Copy();
            ActivityLuckyDrawReward? sector = sectors.ElementAtOrDefault(k);
            fan.Angle = FirstFanAngle + (WheelSpin.SectorAngle * k);
            fan.Find<Sprite>("BG")!.Picture = sector is { isGoldBoard: true } ? "ActivityFan3" : k % 2 == 0 ? "ActivityFan1" : "ActivityFan2";
            Node item = fan.Find("Item")!;
            item.Active = sector is not null;
            if (sector is not null)
            {
                item.Get<PrizeFace>()!.Show(sector, multiple);
            }
        }
    }

    public void Turn(WheelSpin spin, Action stopped)
    {
        _spin = spin;
        _stopped = stopped;
        _ticks = 0;
        _stood = -Node.Angle;
        Lights?.Play(Chase);
        Scene.Services.Sounds?.PlaySound("WheelStart");
    }

    /// <summary>A spin ends at once, on its sector, and nobody is told.</summary>
    public void Rest()
    {
        if (_spin is { } spin)
        {
            Node.Angle = (float)-spin.AngleAt(spin.Seconds, _stood);
        }

        _spin = null;
        Lights?.Stop();
        Lights?.ShowStart(Chase);
    }

    protected override void OnTick()
    {
        if (_spin is not { } spin)
        {
            return;
        }

        int before = Pointed;
        _ticks++;
        double time = Ticks.ToSeconds(_ticks);
        Node.Angle = (float)-spin.AngleAt(time, _stood);
        if (Pointed != before)
        {
            Hand?.Play("Flick");
            Hand?.Rewind();
            Scene.Services.Sounds?.PlaySound("WheelTick");
        }

        if (time > spin.Seconds)
        {
            _spin = null;
            Lights?.Play("lucklightcelebrate");
            _stopped?.Invoke();
        }
    }
}
